#pragma once
#include "engine/kernel/EventBus.h"
#include "run/camp/CampService.h"
#include "run/profile/StatisticsService.h"
#include "run/save/SaveLoadService.h"
#include "run/team/ItemService.h"
#include "tables/BG_BasicData.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Begins a run: a main role, its deck, 200 coins and whatever the talents add, in place of the run before.
class NewRunService {
public:
    /// Takes the statistics so that they are there before the first run begins.
    NewRunService(SaveLoadService& saveLoadService, CultivateService& cultivateService, ItemService& itemService,
                  CampService& campService, StatisticsService& statisticsService, EventBus& events);

    /// The difficulty is the profile's `f_DefaultDifficulty`. The new run is in the file when this returns.
    void FirstStageSetUp(BG_Role& mainRole);

private:
    void MakeRun(BG_Role& mainRole);
    void AddTalent();
    void ReplaceSkill(BG_BasicData& basic, TalentType type);

    SaveLoadService& saveLoadService;
    CultivateService& cultivateService;
    ItemService& itemService;
    CampService& campService;
    EventBus& events;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
