#include "battle/screens/player/BattleReport.h"

#include "engine/canvas/PointerRouter.h"
#include "shell/audio/Sounds.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

using namespace Oathvane::Project::Database;
using Enums::ReportType;

namespace {

struct Banner {
    const char* strip;
    const char* sound;
    QString caption;
};

Banner BannerOf(ReportType type) {
    switch (type) {
        case ReportType::OurRound:
            return {"self", "OurTurn", LanguageRows::OurRound->LocalizedValue()};
        case ReportType::EnemyRound:
            return {"enemy", "EnemyTurn", LanguageRows::EnemyRound->LocalizedValue()};
        case ReportType::BattleVictory:
            return {"win", "Victory", LanguageRows::BattleWon->LocalizedValue()};
        case ReportType::BattleDefeated:
            return {"lose", "Defeat", LanguageRows::BattleLost->LocalizedValue()};
    }
    throw Fault(QStringLiteral("there is no such banner"));
}

}  // namespace

void BattleReport::Report(ReportType type, int inRound) {
    const bool isVictory = type == ReportType::BattleVictory;
    const bool isResult = isVictory || type == ReportType::BattleDefeated;
    Picture& image = isResult ? *reportImage1 : *reportImage2;
    QQuickText& text = isResult ? *reportText1 : *reportText2;
    isOurs = isVictory || type == ReportType::OurRound;
    rounds = inRound;
    Q_EMIT reportChanged();

    const Banner banner = BannerOf(type);
    const auto strip = pool->TakeAsset<Sprite>(
        QStringLiteral("Imgs.spriteatlas[Newbattle_img_board03_%1broadcast]").arg(QLatin1String(banner.strip)));
    if (strip) image.Show(strip);
    text.setText(banner.caption);
    PlaySound(banner.sound);

    image.setOpacity(0);
    text.setOpacity(0);
    Object().SetActive(true);
    Node::Of(*reportImage1).SetActive(isResult);
    Node::Of(*reportImage2).SetActive(!isResult);
    Node::Of(*winParticle).SetActive(isVictory);
    Node::Of(*loseParticle).SetActive(isResult && !isVictory);
    tasks.Run(Wipe(type, image, text));
}

Task<> BattleReport::Wipe(ReportType type, Picture& image, QQuickText& text) {
    const PointerRouter& pointer = Canvas::Current().Pointer();
    const int touch = pointer.Touch();
    const bool isRound = type == ReportType::OurRound || type == ReportType::EnemyRound;
    Node& strip = Node::Of(image);
    Node& caption = Node::Of(text);
    tweens->Fade(strip, 1, 0.2);
    tweens->Fade(caption, 1, 0.2);
    for (int i = 0; i <= 10; ++i) {
        image.SetValue(QStringLiteral("_LeftPos"), 0.3 - 0.03 * i);
        image.SetValue(QStringLiteral("_RightPos"), 0.4 - 0.03 * i);
        co_await Loop().Seconds(0.02);
    }
    const double last = Loop().Now() + 2;
    co_await Loop().Until([&] { return Loop().Now() >= last || (isRound && pointer.Touch() != touch); });
    tweens->Fade(strip, 0, 0.5);
    tweens->Fade(caption, 0, 0.5);
    co_await Loop().Seconds(0.5);
    Object().SetActive(false);
    events->Publish(Events::ReportOverEvents{type});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
