#include "battle/rules/trees/BattleTreeTasks.h"

#include "battle/rules/trees/Actions.h"
#include "battle/rules/trees/Conditions.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

const TreeTasks& BattleTreeTasks() {
    using namespace Conditions;
    using namespace Actions;
    static const auto tasks =
        TreeTasks::Of<HPPercentCompare, ComboTriggerCount, Timepoint, MateDie, TargetHasDebuff, OneRoundPlayCardCount,
                      OneBattlePlayCardCount, PlayCardType, IsFirstPlayCard, CardTopIsOneType, IsAllOneTypeCard,
                      HasnotOneTypeCard, HandCardCount, CurCostValue, TriggerCount, RoundCount, IsPlayerRoundCondition,
                      MatesCount,

                      ValuesCorrectionAction, ChangeAIAction, AddBuffAction, ReleasedSkillAction, BaseDataAction,
                      RetainCostAction, IncreaseCostAction, DrawCardAction, ChangeSkillGroupAction>();
    return tasks;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
