#pragma once
#include "battle/rules/relics/BehaviorService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// Mates build up combos. Each counts one kind of happening, and its own combos besides; its tree looks at the
/// counters and forces its next action. Counters and weights are rows of the run, so they go on in the next battle.
class ComboService {
public:
    ComboService(EventBus& events, StageService& stageService) : events(events), stageService(stageService) {}

    void TimetoAddCount(ComboType comboType, int count);
    void AddCountforMate(BG_Mates& mate, ComboType comboType, int changeNum);
    void ResetCountforMate(BG_Mates& mate, ComboType comboType);
    /// Settles counters and weights once the role has chosen its action for the turn.
    void ComboEnd(Entity& role);

private:
    void ChangeCount(BG_Mates& mate, ComboType comboType, int (*change)(int count, int by), int by);

    EventBus& events;
    StageService& stageService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
