#pragma once
#include <vector>

#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

struct RuntimeCard;
using CardList = std::vector<RuntimeCard*>;

/// One card of this battle: the skill that it plays, and what the battle has made of its cost and type. It lives as
/// long as the battle, wherever it lies.
struct RuntimeCard {
    BG_Skill* OriginSkill = nullptr;
    int RoundCost = 0;   ///< until the round ends
    int BattleCost = 0;  ///< until the battle ends; counts before the round's once it has moved
    int Index = 0;       ///< among all cards of the battle
    int HandIndex = 0;   ///< names the card in the hand: a new number each time it comes there
    bool IsConsume = false;
    SkillType skillType = SkillType::Null;  ///< its skill's, until it takes another's for a round
    bool IsCanPlay = true;
    CardList* Pile = nullptr;  ///< in which it lies, if in any; `CardPiles` knows

    bool Is(HandCardType keyword) const { return OriginSkill->f_CardType().contains(keyword); }
};

/// "Frostblade#12", the number being that of the hand.
QString ToText(const RuntimeCard& card);

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
