#pragma once
#include "engine/entities/Entity.h"
#include "engine/kernel/EventText.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// A role in event lines: its place and name, as in "5:Wolf".
struct RoleText {
    explicit RoleText(const Entity* role) : role(role) {}
    const Entity* role;
};
QString ToText(const RoleText& named);

}  // namespace Tessaryn::Oathvane::Game::Battlefield
