#pragma once
#include "battle/rules/RoleText.h"
#include "battle/rules/cards/RuntimeCard.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

namespace Enums {

enum class CardActionType { Draw = 1, Dis = 2, Consume = 3, RoundStart = 4, GetCard = 5 };
QString ToText(CardActionType value);

}  // namespace Enums

namespace Events {

/// The hand has changed. The hand on the screen follows these one after the other.
struct CardAction {
    Enums::CardActionType ActionType = Enums::CardActionType::Draw;
    Services::CardList SkillList;  ///< which came, for `Draw` and `GetCard`
    std::vector<int> SkillIndex;   ///< which left, by their numbers in the hand
    int Index = -1;                ///< of a played card
    bool IsPlay = false;
    void Tell(EventText& text) const;
};

}  // namespace Events

}  // namespace Tessaryn::Oathvane::Game::Battlefield
