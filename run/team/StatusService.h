#pragma once
#include <QString>
#include <vector>

#include "tables/BG_BasicData.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Player.h"
#include "tables/BG_Role.h"
#include "tables/BG_SystemData.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// One place of the team in the status bar; without a role it is empty.
struct RoleInfo {
    BG_Role* Role = nullptr;
    int MaxHP = 0;
    int CurrentHp = 0;
    bool operator==(const RoleInfo&) const = default;
};

/// One relic of the strip.
struct RelicInfo {
    BG_HolyRelic* Relic = nullptr;
    int Layer = -1;     ///< how far it has counted in this battle; -1 until it tells
    int LastCount = 0;  ///< uses or days left; -1: no limit
    int MaxCount = 0;   ///< how far it counts; 0: it doesn't
    bool IsRoundEndClear = true;
    bool operator==(const RelicInfo&) const = default;
};

/// What the status bars show of the run.
class StatusService {
public:
    /// Nothing, with a log line, when there is no run.
    BG_Player* playerData() const;
    BG_BasicData* basicData() const;
    BG_SystemData& systemData() const { return BG_SystemData::GetEntity(0); }

    QString GetMoney() const;
    QString GetDiamond() const;
    /// Always four: the main role and the places 2 to 4.
    std::vector<RoleInfo> GetRoles() const;
    std::vector<RelicInfo> GetRelicInfo() const;
    int GetRelicLimit() const;
    int GetDate() const;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
