#pragma once
#include "tables/BG_Role.h"
#include "tables/BG_RoleLocalzation.h"

namespace Tessaryn::Oathvane::Game {

/// How somebody is called in the player's language.
inline QString NameOf(const BG_Role& role) {
    return role.f_RoleName() ? role.f_RoleName()->LocalizedValue() : role.f_name();
}

}  // namespace Tessaryn::Oathvane::Game
