#include "campaign/camp/tutor/CampRoleService.h"

#include "run/Run.h"
#include "tables/BG_Role.h"
#include "tables/BG_RoleGrow.h"

namespace Tessaryn::Oathvane::Game::World::Services {

namespace {

/// The maximum of hit points now, and what the next level adds to it. Nobody's last level adds anything.
QPointF LimitOf(const BG_Role& role, int level, int maxHp) {
    const auto growth = role.f_RoleGrow();
    const int more = level >= 1 && level < growth.size() ? growth[level]->f_HP() - growth[level - 1]->f_HP() : 0;
    return {double(maxHp), double(maxHp + more)};
}

}  // namespace

CampRoleService::CampRoleService() : basicData(Battlefield::Run::BasicData()), playerData(Battlefield::Run::Player()) {}

std::vector<RoleInfo> CampRoleService::GetTeam() const {
    std::vector<RoleInfo> team;
    const auto join = [&](BG_Role* role, int hp, int maxHp, int level, BG_Mates* mate) {
        if (!role) return;
        RoleInfo& info = team.emplace_back();
        info.MaxHp = maxHp;
        info.CurHp = hp;
        info.Level = level;
        info.Role = role;
        info.Mate = mate;
        info.AttrInfo[AttrType::HpLimit] = LimitOf(*role, level, maxHp);
    };
    join(basicData.f_MainRole(), basicData.f_CurHp(), basicData.f_MaxHp(), 1, nullptr);
    for (BG_Mates* mate : playerData.f_Mates())
        join(mate->f_Role(), mate->f_CurHP(), mate->f_MaxHp(), mate->f_Level(), mate);
    return team;
}

}  // namespace Tessaryn::Oathvane::Game::World::Services
