#include "run/team/MateActionGroups.h"

#include "tables/BG_MateActionGroups.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_Role.h"
#include "tables/BG_RoleGrow.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

void MakeActionGroups(BG_Mates& mate) {
    const auto levels = mate.f_Role()->f_RoleGrow();
    if (levels.isEmpty()) return;
    for (const BG_RealActionGroups* designed : levels.first()->f_ActionGroups2()) {
        BG_MateActionGroups& group = BG_MateActionGroups::NewEntity(mate);
        group.f_Actions(designed->f_Actions());
        group.f_Weight(designed->f_Weight());
    }
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
