#pragma once
#include "campaign/camp/NewCampViewModel.h"
#include "campaign/camp/clerk/ReviveUIViewModel.h"
#include "campaign/camp/formation/FormationViewModel.h"
#include "campaign/camp/mercenary/PubUIViewModel.h"
#include "campaign/camp/trader/StoreUIViewModel.h"
#include "campaign/camp/tutor/CampRoleViewModel.h"

namespace Tessaryn::Oathvane::Game::World {

/// What the scene of map and camp has for the camp: the stock lives as long as a visit of the map.
using CampClasses = ClassList<Services::StoreDataService, Services::CampDeeds, Services::CampRoleService,
                              UI::NewCampViewModel, UI::StoreUIViewModel, UI::PubUIViewModel, UI::FormationViewModel,
                              UI::ReviveUIViewModel, UI::CampRoleViewModel>;

}  // namespace Tessaryn::Oathvane::Game::World
