#pragma once
#include "tables/BG_Mates.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// How a mate's combo comes about, with the count that it has made; empty for a role that says nothing of it.
QString ComboText(const BG_Mates& mate);
QString ComboText(const BG_Role& role);
/// How many combos it takes to the special skill, and for a mate of the run, how many have been released.
QString SpecialText(const BG_Mates& mate);
QString SpecialText(const BG_Role& role);

/// The first skill of each action group: the common one, the combo's, the special one.
QList<BG_Skill*> SkillsOf(const BG_Mates& mate);
/// The same by the role's first growth row. Empty when it has none.
QList<BG_Skill*> SkillsOf(const BG_Role& role);
/// Everything that a role can do at that level, each skill once. Empty without one.
QList<BG_Skill*> AllSkillsOf(const BG_RoleGrow* growth);

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
