#pragma once
#include "battle/rules/RoleText.h"
#include "battle/rules/components/Influence.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Events {

/// Asks the player for roles on whom the ultimate acts.
struct SelectRoleUIInfo {
    EntityList Roles;        ///< to choose from
    int OptionalNumber = 0;  ///< how many may be chosen
    enum UltimateType UltimateType = UltimateType::Null;
    bool IsFixedNumber = false;  ///< exactly that many
    bool IsAll = false;          ///< all of them: the player only agrees
};

/// The player has chosen: the ultimate acts.
struct RoleSelectEvents {
    EntityList Roles;
    UltimateType SkillID = UltimateType::Null;
    void Tell(EventText& text) const {
        std::vector<RoleText> roles(Roles.begin(), Roles.end());
        text("Roles", roles)("SkillID", SkillID);
    }
};

/// Aiming is over, whether or not a card was played: targets are no longer offered.
struct SkillEndEvents {};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Events
