#pragma once
#include "battle/rules/stage/StageService.h"
#include "engine/kernel/EventBus.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// Mates build up combos. Each counts one kind of happening, and its own combos besides; its tree looks at the
/// counters and forces its next action. Counters and weights are rows of the run, so they go on in the next battle.
class ComboService {
public:
    ComboService(EventBus& events, StageService& stageService) : events(events), stageService(stageService) {}

    /// Adds to the counters of every fielded mate that counts this.
    void TimetoAddCount(ComboType comboType, int count);
    /// `changeNum` is added, or the counter begins anew with `FromZero`.
    void AddCountforMate(BG_Mates& mate, ComboType comboType, int changeNum);
    /// Settles counters and weights once the role has chosen its action for the turn.
    void ComboEnd(Entity& role);

    static constexpr int FromZero = -999;

private:
    EventBus& events;
    StageService& stageService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
