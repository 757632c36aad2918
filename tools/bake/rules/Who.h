#pragma once
#include <QSet>

#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Baking {

using Project::Database::BG_Role;
using Project::Database::BG_Skill;

/// Who can lead a run.
QList<BG_Role*> MainRoles();
/// Whoever can join the team, in table order.
QList<BG_Role*> Mates();
/// Whoever a battle can bring against the player.
QList<BG_Role*> Enemies();
/// Whoever a battle can bring to the player's side.
QList<BG_Role*> LentPartners();

/// What a role does by itself, over all its levels, each skill once.
QList<BG_Skill*> SkillsOf(const BG_Role& role);
/// All cards that a main role can come by.
QList<BG_Skill*> CardsOf(const BG_Role& mainRole);

}  // namespace Tessaryn::Oathvane::Baking
