#include "campaign/camp/trader/StoreCardBtn.h"

namespace Tessaryn::Oathvane::Game::World::Components {

namespace {

constexpr double flight = 0.25;  // seconds
constexpr double shownWidth = 480;
constexpr double aboveTheMiddle = 52;  // the button has its place below

QPointF BeforeTheEyes() {
    const QSizeF screen = Canvas::Current().Size();
    return {screen.width() / 2, screen.height() / 2 + aboveTheMiddle};
}

}  // namespace

void StoreCardBtn::Created() {
    home = Object().Parent();
    CardBtn().SetClick([this] { OnClick(); });
    resized = Canvas::Current().OnResize([this] {
        if (!isSelected) return;
        moves.front().Kill();
        Object().SetPlace(BeforeTheEyes());
    });
}

void StoreCardBtn::OnClick() {
    if (isSelected) {
        isBuy = true;
        return Return();
    }
    isSelected = isAway = true;
    CardBtn().SetInteractable(false);
    if (BeforeSelected) BeforeSelected();
    Node& card = Object();
    moves = {tweens->Move(card, BeforeTheEyes(), flight).Ease(QEasingCurve::OutCubic),
             tweens->Scale(card, shownWidth / card.Item().width(), flight).Ease(QEasingCurve::OutCubic)};
    moves.back().OnEnd([this] {
        if (AfterSelected) AfterSelected();
    });
}

void StoreCardBtn::Return() {
    if (!isSelected) return;
    isSelected = false;
    CardBtn().SetInteractable(false);
    for (Tween& move : moves) move.Kill();
    if (BeforeBack) BeforeBack();
    if (!isAway) return;  // the screen went away meanwhile, and took it back
    moves = {tweens->Move(Object(), home->Place(), flight), tweens->Scale(Object(), 1, flight)};
    moves.back().OnEnd([this] { Arrive(); });
}

void StoreCardBtn::EndFlight() {
    if (!isAway) return;
    for (Tween& move : moves) move.Kill();
    isSelected = false;
    Arrive();
}

void StoreCardBtn::Arrive() {
    isAway = false;
    Node& card = Object();
    card.MoveUnder(*home, Node::Keep::Values);
    card.SetShift({});
    card.SetScale(1);
    CardBtn().SetInteractable(true);
    if (AfterBack) AfterBack();
    isBuy = false;
}

}  // namespace Tessaryn::Oathvane::Game::World::Components
