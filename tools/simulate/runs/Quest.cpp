#include <algorithm>

#include "battle/rules/Run.h"
#include "run/services/GameDataService.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

/// Takes the easiest, and writes down what the map writes when a quest is chosen there.
void ChooseQuest(Day& day) {
    const auto* content = day.battles.Get<Project::Services::GameDataService>().GetQuestInfo();
    if (!content || content->QuestInfo.isEmpty()) throw Fault(QStringLiteral("the day has no quest"));
    day.quest = *std::min_element(
        content->QuestInfo.begin(), content->QuestInfo.end(),
        [](const auto& a, const auto& b) { return a.Quest->f_QuestLevel() < b.Quest->f_QuestLevel(); });
    if (!day.quest->Enemies) throw Fault(QStringLiteral("the quest has no enemies: ") + day.quest->Quest->Name());

    BG_Stage& stage = Battlefield::Run::Stage();
    stage.f_MapRefreshCompleted(true);
    stage.f_ChooseMap(day.quest->Map);
    stage.f_BattleSceneName(day.quest->Map->f_BattleFieldScene());
    stage.f_CurStage(day.quest->Enemies->Id());
    stage.f_CurQuest(day.quest->Quest);
    stage.f_BattleComplete(false);
}

}  // namespace Tessaryn::Oathvane::Game::Runs
