#pragma once
#include "battle/rules/cards/HandCardService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// The player plays a card of the hand. All that follows from it happens inside the call.
class CardPlayService {
public:
    CardPlayService(StageService& stageService, HandCardService& handCardService)
        : stageService(stageService), handCardService(handCardService) {}

    /// Whether the player must aim the card at one role.
    static bool NeedsTarget(const BG_Skill& skill);
    /// The roles that such a card can be aimed at.
    EntityList GetTargets(const BG_Skill& skill) const;
    /// The energy reaches, and nothing forbids the card.
    bool CanPlay(const RuntimeCard& card) const;

    /// False when the card can't be played; then nothing has happened. A card that isn't aimed needs no target.
    bool PlayCard(RuntimeCard& card, Entity* target);

private:
    StageService& stageService;
    HandCardService& handCardService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
