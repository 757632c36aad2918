#pragma once
#include "battle/rules/relics/BehaviorSystem.h"
#include "battle/rules/relics/RelicExchange.h"
#include "engine/container/Scope.h"
#include "run/NewRunService.h"
#include "run/SingleGameEndService.h"
#include "run/camp/RecoverService.h"
#include "run/days/GameDataService.h"
#include "run/days/QuestService.h"
#include "run/days/StoryGifts.h"
#include "run/profile/PlayerBattleDataService.h"
#include "run/team/RoleDisplayService.h"
#include "run/team/StatusService.h"

namespace Tessaryn::Oathvane::Game::Project {

/// What the rules have that lives as long as the app. Whoever binds it also binds an `AssetList`, the event bus, the
/// frame loop and the `RelicTotals`, and starts the systems before any battle: trees act before the buffs of a battle
/// do.
using ProjectRules =
    ClassList<Services::CultivateService, Services::SaveLoadService, Services::StatisticsService, Services::BattleTrees,
              Services::HolyRelicDataService, Services::BehaviorService, Services::RelicExchange,
              Services::QuestService, Services::ItemService, Services::StoryGifts, Services::RecoverService,
              Services::CampService, Services::RandomEventService, Services::GameDataService, Services::NewRunService,
              Services::StatusService, Services::RoleDisplayService, Services::SingleGameEndService,
              Services::PlayerBattleDataService, Systems::BehaviorSystem>;

}  // namespace Tessaryn::Oathvane::Game::Project
