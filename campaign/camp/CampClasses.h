#pragma once
#include "campaign/camp/CampRoleViewModel.h"
#include "campaign/camp/FormationViewModel.h"
#include "campaign/camp/NewCampViewModel.h"
#include "campaign/camp/PubUIViewModel.h"
#include "campaign/camp/ReviveUIViewModel.h"
#include "campaign/camp/StoreUIViewModel.h"

namespace Tessaryn::Oathvane::Game::World {

/// What the scene of map and camp has for the camp: the stock lives as long as a visit of the map.
using CampClasses = ClassList<Services::StoreDataService, Services::CampDeeds, Services::CampRoleService,
                              UI::NewCampViewModel, UI::StoreUIViewModel, UI::PubUIViewModel, UI::FormationViewModel,
                              UI::ReviveUIViewModel, UI::CampRoleViewModel>;

}  // namespace Tessaryn::Oathvane::Game::World
