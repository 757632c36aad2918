#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/motion/ClipPlayer.h"
#include "tables/BG_BasicRole.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// Lets a role stand there and breathe. False when it has no such movement: then the picture stays as it is.
bool PlayIdle(ClipPlayer& player, const BG_BasicRole& role, AddressableAssetPool& pool);

}  // namespace Tessaryn::Oathvane::Game::Project::Components
