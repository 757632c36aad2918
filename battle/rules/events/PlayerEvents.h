#pragma once
#include "battle/rules/RoleText.h"
#include "battle/rules/components/Influence.h"
#include "tables/Enums.h"

/// The player's side of a battle, for the screen that lets the player act.
namespace Tessaryn::Oathvane::Game::Battlefield::Events {

/// The stories are told: the controls come in.
struct BattleBegins {};

/// The player may act: the hand is drawn, energy and rage are there.
struct PlayerRoundBegins {
    int RoundCount = 0;
    void Tell(EventText& text) const { text("RoundCount", RoundCount); }
};

/// The player may not act any more.
struct PlayerRoundEnds {};

/// The banner of the result has gone, and the run's rows know the result. Whoever takes the player on from here does
/// so now; after a victory the last stories follow.
struct BattleEnds {
    bool IsVictory = false;
    bool IsLastDay = false;  ///< the victory has won the run
    void Tell(EventText& text) const { text("IsVictory", IsVictory)("IsLastDay", IsLastDay); }
};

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
