#include <algorithm>

#include "run/Run.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

/// Takes the easiest, and writes down what the map writes when a quest is chosen there.
void ChooseQuest(Day& day) {
    if (day.IsOver()) return;
    const auto& quests = day.offered->QuestInfo;
    day.quest = *std::min_element(quests.begin(), quests.end(), [](const auto& a, const auto& b) {
        return a.Quest->f_QuestLevel() < b.Quest->f_QuestLevel();
    });
    if (!day.quest->Enemies) throw Fault(QStringLiteral("the quest has no enemies: ") + day.quest->Quest->Name());

    day.likeness.Meet(*day.quest->Quest);

    BG_Stage& stage = Battlefield::Run::Stage();
    stage.f_ChooseMap(day.quest->Map);
    stage.f_BattleSceneName(day.quest->Map->f_BattleFieldScene());
    stage.f_CurStage(day.quest->Enemies->Id());
    stage.f_CurQuest(day.quest->Quest);
    stage.f_BattleComplete(false);
    HearStories(day, StoryTriggerPoint::InQuestChoose);
}

}  // namespace Tessaryn::Oathvane::Game::Runs
