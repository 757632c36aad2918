#pragma once
#include "run/Run.h"
#include "run/days/DayContent.h"

namespace Tessaryn::Oathvane::Game::World {

/// Sets out for a quest: where its battle is, and against whom. What is told on the way comes first, for whoever ends
/// the game meanwhile is still on the map.
template <class Tell>
void SetOut(const Components::QuestInfo& quest, const Tell& tellStories) {
    BG_Stage& stage = Battlefield::Run::Stage();
    stage.f_ChooseMap(quest.Map);
    stage.f_BattleSceneName(quest.Map->f_BattleFieldScene());
    stage.f_CurStage(quest.Enemies->Id());
    stage.f_CurQuest(quest.Quest);
    tellStories();
    stage.f_BattleComplete(false);
}

}  // namespace Tessaryn::Oathvane::Game::World
