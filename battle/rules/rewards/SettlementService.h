#pragma once
#include "tables/BG_HolyRelic.h"
#include "tables/BG_QuestAwards.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// Draws what a won battle offers: one mate, three cards, three relics, or none of a kind. Once a battle each, cards
/// first and relics last, since they share the run's streams.
class SettlementService {
public:
    /// Three different ones that the main role has learned; fewer when the content lacks them.
    QList<BG_Skill*> GetCards(const BG_QuestAwards& awards) const;
    /// Maybe one that the player already has.
    BG_Role* GetMate(const BG_QuestAwards& awards) const;
    /// Three different ones that the run has never had; fewer when there are no more.
    QList<BG_HolyRelic*> GetHolyRelics(const BG_QuestAwards& awards) const;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
