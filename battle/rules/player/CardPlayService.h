#pragma once
#include "battle/rules/cards/HandCardService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// The player plays a card of the hand. All that follows from it happens inside the call.
class CardPlayService {
public:
    CardPlayService(EventBus& events, RoleService& roleService, StageService& stageService,
                    HandCardService& handCardService, HolyRelicDataService& holyRelicDataService);

    /// Whether the player must aim the card at one role.
    static bool NeedsTarget(const BG_Skill& skill);
    /// The roles that such a card can be aimed at.
    EntityList GetTargets(const BG_Skill& skill) const;
    bool CanPlay(const RuntimeCard& card) const;

    /// False when the energy doesn't reach or the card can't be played; then nothing has happened.
    bool PlayCard(RuntimeCard& card, Entity* target);

private:
    EventBus& events;
    RoleService& roleService;
    StageService& stageService;
    HandCardService& handCardService;
    HolyRelicDataService& holyRelicDataService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
