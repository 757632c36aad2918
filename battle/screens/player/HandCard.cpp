#include "battle/screens/player/HandCard.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {
constexpr double AtRest = 0.8;  // beside one that is raised
constexpr double MoveSeconds = 0.5;
constexpr double StepSeconds = 0.16;
constexpr double PressedHeight = 100;
constexpr double TouchedHeight = 120;
}  // namespace

HandCard::HandCard(SetCardData& face, CardTable& table, Tweens& tweens)
    : Behaviour(&face.Item()), Face(face), table(table), tweens(tweens) {
    JoinTo(face.Object());
    AddCardEvent();
}

void HandCard::EndMoves() {
    for (Tween& move : moves) move.Kill();
    moves.clear();
    step.Kill();
}

void HandCard::Refresh(QPointF place, double turn) {
    EndMoves();
    moves = {tweens.Scale(Object(), AtRest, MoveSeconds), tweens.MoveLocal(Object(), place, MoveSeconds)};
    slotPlace = place;
    slotTurn = turn;
    Object().SetTurn(turn);
}

void HandCard::AdjustPosition(QPointF place, double turn, double seconds) {
    slotPlace = place;
    slotTurn = turn;
    if (Face.IsRaised()) return;
    EndMoves();
    moves = {tweens.Scale(Object(), AtRest, seconds), tweens.MoveLocal(Object(), place, seconds),
             tweens.Turn(Object(), turn, seconds)};
}

void HandCard::StepAside(double way) {
    if (Face.IsRaised()) return;
    step.Kill();
    step = tweens.MoveLocal(Object(), slotPlace + QPointF(way, 0), StepSeconds);
}

void HandCard::Raise(double height) {
    Object().SetTurn(0);
    EndMoves();
    moves = {tweens.Scale(Object(), 1, MoveSeconds)};
    Object().SetLocalPlace({slotPlace.x(), height});
    Object().BringToFront();
    Face.SetRaised(true);
    table.Choose(*this);
}

void HandCard::LetGo() {
    table.ShowPlayArea(false);
    Object().Get("EventMask").SetActive(false);
    isChoosed = false;
    LayBack();
}

void HandCard::LayBack() {
    EndMoves();
    moves = {tweens.Scale(Object(), AtRest, MoveSeconds)};
    Object().SetLocalPlace(slotPlace);
    Object().SetTurn(slotTurn);
    Object().SetSiblingIndex(Face.Index);
    isOldPos = true;
    Face.SetRaised(false);
    Face.HideDetail();
    table.LayBack();
}

void HandCard::AddCardEvent() {
    auto& board = Object().Get<BtnPointerUltity>("EventBoard");
    board.OnEnter = [this] {
        table.CloseArrow();
        if (isChoosed) return;
        Raise(TouchedHeight);
        if (Face.isShowDetail) Face.ShowCardDetail();
        isOldPos = false;
    };
    board.OnChoosed = [this] {
        table.ShowPlayArea(true);
        Object().Get("EventMask").SetActive(true);
        isChoosed = true;
        if (isOldPos) Raise(PressedHeight);
    };
    board.OnCanceled = [this] { LetGo(); };
    board.OnExit = [this] {
        if (!isChoosed) LayBack();
    };
    Object().Get<BtnPointerUltity>("EventMask").OnEnter = [this] { table.CloseArrow(); };
    // The hand may close under the finger.
    closing = board.Object().OnDisable([this] {
        if (!Face.IsRaised()) return;
        table.CloseArrow();
        LetGo();
    });
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
