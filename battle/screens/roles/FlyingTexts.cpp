#include "battle/screens/roles/FlyingTexts.h"

#include "engine/canvas/widgets/Text.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

namespace {

constexpr QRgb Hurt = qRgb(255, 98, 72), Healed = qRgb(165, 224, 140), Guard = qRgb(159, 210, 246);
constexpr double Flight = 100;  // canvas units, in a second
constexpr double SmallNumber = 0.6;
constexpr double BetweenBlows = 0.12;  // seconds
constexpr double Beside = 74;          // canvas units from one number to the next

double Between(double from, double to) {
    return from + (to - from) * GeneralRandom().Unit();
}

QString Signed(int value) {
    return value > 0 ? u'+' + QString::number(value) : QString::number(-value);
}

}  // namespace

FlyingTexts::FlyingTexts(UIManager& uiManager, AddressableAssetPool& pool, Tweens& tweens, FrameLoop& loop)
    : uiManager(uiManager), pool(pool), tweens(tweens), loop(loop) {}

void FlyingTexts::ShowNumber(int value, int shield, Components::RoleUIUnit& unit) {
    const double aside = Between(-50, 50), up = Between(50, 150);
    const double shieldAside = Between(-50, 50), shieldUp = Between(150, 250);
    shield = unit.UpdateShield(shield);
    if (value == 0 && shield == 0) return;
    unit.MakeRoomForNumbers();

    // From the breast to over the head, whatever the window's shape.
    const QPointF from = unit.Object().Place() + QPointF(0, unit.Figure().Stature() * 0.55);
    const int number = NumberOf(unit.Position());
    const double delay = BetweenBlows * number;
    // The first goes where chance will have it, the others to its right and left.
    auto& first = firstPlaces.at(std::size_t(unit.Position()));
    if (number == 0) first = {aside, 110 + shieldAside / 2};
    const double beside = (number % 2 ? 1 : -1) * ((number + 1) / 2) * Beside;
    if (value != 0)
        tasks.Run(
            ShowLater(delay, Signed(value), from + QPointF(first.value + beside, up), value > 0 ? Healed : Hurt, 1));
    if (shield != 0)
        tasks.Run(ShowLater(delay, Signed(shield), from + QPointF(first.shield + beside, shieldUp - 130), Guard,
                            SmallNumber));
}

int FlyingTexts::NumberOf(int position) {
    if (std::exchange(countedIn, loop.Frame()) != loop.Frame()) counts.fill(0);
    return counts.at(std::size_t(position))++;
}

Task<> FlyingTexts::ShowLater(double seconds, QString content, QPointF from, QColor colour, double scale) {
    if (seconds > 0) co_await loop.Seconds(seconds);
    ShowFlyingText(content, from, from + QPointF(0, Flight), 1, colour, scale);
}

void FlyingTexts::ShowFlyingText(const QString& content, QPointF startPos, QPointF endPos, double duration,
                                 QColor textcolor, double scale) {
    Node* text = pool.TakeNow(QStringLiteral("FlyingText.prefab"), uiManager.TopUICanvas);
    if (!text) return;
    auto& label = text->Get<Text>({});
    label.setText(content);
    label.setColor(textcolor);
    label.setOpacity(1);
    text->SetPlace(startPos);
    text->SetScale(1.4 * scale);
    text->BringToFront();
    tweens.Scale(*text, scale, 0.12);
    tweens.Row()
        .Then(tweens.Move(*text, endPos, duration))
        .Then(tweens.Fade(*text, 0, 0.5))
        .OnEnd([text = QPointer<Node>(text)] {
            if (text) AddressableAssetPool::Return(*text);
        });
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
