#include "battle/screens/player/CostSetup.h"

#include "run/Run.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

void CostSetup::Created() {
    normal = pool->TakeAsset<Sprite>(QStringLiteral("Imgs.spriteatlas[Newbattle_img_decoration_cost]"));
    alert = pool->TakeAsset<Sprite>(QStringLiteral("Imgs.spriteatlas[Newbattle_img_decoration_costalert]"));
    Node::Of(*hintText).SetActive(false);
}

void CostSetup::SetupText(int curValue) {
    curCost->setText(QString::number(curValue));
    maxCost->setText(QStringLiteral("/%1").arg(Run::BasicData().f_Cost()));
    if (std::exchange(energy, curValue) != curValue) Q_EMIT energyChanged();
}

void CostSetup::PlayAnimation(int times) {
    blinking.End();
    Node::Of(*hintText).SetActive(false);
    blinking.Run(Blink(times));
}

Task<> CostSetup::Blink(int times) {
    Node::Of(*hintText).SetActive(true);
    auto& picture = Object().Get<Picture>({});
    for (int step = 0; step < times; ++step) {
        const bool isAlert = step % 2 != 0;
        picture.Show(isAlert ? alert : normal);
        hintText->setOpacity(isAlert ? 0.3 : 1);
        co_await Loop().Seconds(0.3);
    }
    Node::Of(*hintText).SetActive(false);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
