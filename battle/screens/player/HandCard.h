#pragma once
#include "cards/face/SetCardData.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

class HandCard;

/// What a card in the hand tells the battle screen that holds it.
class CardTable {
public:
    virtual ~CardTable() = default;
    /// A card is held, or no longer: cards are played by dragging them into that area.
    virtual void ShowPlayArea(bool on) = 0;
    /// The finger has left the arrow: it goes, and so do the marks on its targets.
    virtual void CloseArrow() = 0;
    /// This card is the one that the finger is on.
    virtual void Choose(HandCard& card) = 0;
    /// It lies in its place again.
    virtual void LayBack() {}
};

/// Makes a card one of the player's hand, for as long as there is a card: it rests in its slot, rises under the finger,
/// is held and laid back.
class HandCard : public Behaviour {
    Q_OBJECT

public:
    HandCard(SetCardData& face, CardTable& table, Tweens& tweens);

    /// Moves to its place in the fan, and rests there.
    void Refresh(QPointF place, double turn);
    void AdjustPosition(QPointF place, double turn, double seconds);
    /// Makes room for a neighbour that is raised; by 0 it is back in its place.
    void StepAside(double way);
    /// Whether it feels the finger.
    void SetTouch(bool on) { Object().Get("EventBoard").SetActive(on); }

    SetCardData& Face;

private:
    void AddCardEvent();
    void Raise(double height);
    void LetGo();
    void LayBack();
    void EndMoves();

    CardTable& table;
    Tweens& tweens;
    Subscription closing;
    QPointF slotPlace;  ///< in the fan
    double slotTurn = 0;
    bool isChoosed = false;
    bool isOldPos = false;
    std::vector<Tween> moves;
    Tween step;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
