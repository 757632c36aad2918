#pragma once
#include "engine/container/Scope.h"

namespace Tessaryn::Oathvane::Game::Project {

/// What the campaign has that lives as long as the app: stories, talks and lessons come in every scene.
using CampaignRules = ClassList<>;

}  // namespace Tessaryn::Oathvane::Game::Project
