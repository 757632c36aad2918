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
    const EntityList& GetTargets(const BG_Skill& skill) const;
    /// It is the player's turn, the card is in the hand, the energy reaches and nothing forbids the card. Whom it is
    /// aimed at isn't asked yet.
    bool CanPlay(const RuntimeCard& card) const;
    /// The same, and the card can be aimed at that role. One that isn't aimed doesn't mind where it is let go.
    bool CanPlay(const RuntimeCard& card, const Entity* target) const;

    /// False when the card can't be played so; then nothing has happened.
    bool PlayCard(RuntimeCard& card, Entity* target);

private:
    StageService& stageService;
    HandCardService& handCardService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
