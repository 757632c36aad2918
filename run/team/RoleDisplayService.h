#pragma once
#include <QList>

#include "engine/database/BGId.h"

namespace Tessaryn::Oathvane::Game {

namespace Main::Events {

/// The roles of a screen that shows one of many.
struct DataPackage {
    BGId ShowRole;  ///< shown first
    QList<BGId> AllRole;
    QList<bool> UnlockRole;  ///< beside `AllRole`
    QList<int> LastRound;
};

}  // namespace Main::Events

namespace Project::Services {

enum class RoleListType { InitMainRole = 0, InitMate = 1, InitTeam = 2 };

/// Lists the main roles or mates of the profile, the locked ones last, or the team of the run.
class RoleDisplayService {
public:
    using DataPackage = Main::Events::DataPackage;

    DataPackage GetData(RoleListType type) const;
    DataPackage InitMainRoleData() const;
    DataPackage InitMateData() const;
    DataPackage InitTeamData() const;
    /// Nobody yet.
    DataPackage InitPackage() const { return {}; }
};

}  // namespace Project::Services

}  // namespace Tessaryn::Oathvane::Game
