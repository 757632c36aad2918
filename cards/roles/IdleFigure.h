#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/motion/clips/ClipPlayer.h"
#include "tables/BG_BasicRole.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// How a role stands there and breathes; none when it has no such movement.
ClipRef IdleOf(const BG_BasicRole& role, AddressableAssetPool& pool);
/// Lets a role stand there and breathe. False when it has no such movement: then the picture stays as it is.
bool PlayIdle(ClipPlayer& player, const BG_BasicRole& role, AddressableAssetPool& pool);

}  // namespace Tessaryn::Oathvane::Game::Project::Components
