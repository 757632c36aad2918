#pragma once
#include <QPointF>
#include <map>

#include "tables/BG_BasicData.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Player.h"

namespace Tessaryn::Oathvane::Game::World::Services {

enum class AttrType { HpLimit = 0, ElmentEnergy = 1, Ornament = 2, EmployRound = 3 };

/// One of the team as the drill shows them.
struct RoleInfo {
    int MaxHp = 0;
    int CurHp = 0;
    int Level = 1;
    int CultivateLevel = 0;  ///< what talents add to the level
    BG_Role* Role = nullptr;
    int CostMoney = 0;
    std::map<AttrType, QPointF> AttrInfo;  ///< now, and on the next level
    BG_Mates* Mate = nullptr;              ///< none for the main role
};

/// Who travels with the banner: the main role, then the mates in their order.
class CampRoleService {
public:
    CampRoleService();
    std::vector<RoleInfo> GetTeam() const;

private:
    BG_BasicData& basicData;
    BG_Player& playerData;
};

}  // namespace Tessaryn::Oathvane::Game::World::Services
