#include "run/team/RoleDisplayService.h"

#include <algorithm>

#include "run/Run.h"
#include "run/team/ItemService.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;
using Main::Events::DataPackage;

namespace {

void Add(DataPackage& package, const BG_Role& role, bool isUnlocked) {
    package.AllRole += role.Id();
    package.UnlockRole += isUnlocked;
}

/// All roles of a kind, the unlocked ones first.
DataPackage ListOf(NpcTypes kind, const QList<BG_Role*>& unlocked, const BG_Role* preferred) {
    DataPackage package;
    for (const BG_Role* role : unlocked) Add(package, *role, true);
    for (const BG_Role* role : BG_Role::FindEntities([&](const BG_Role& role) { return role.f_NpcType() == kind; }))
        if (!package.AllRole.contains(role->Id())) Add(package, *role, false);
    if (preferred)
        package.ShowRole = preferred->Id();
    else if (!package.AllRole.isEmpty())
        package.ShowRole = package.AllRole.first();
    return package;
}

}  // namespace

DataPackage RoleDisplayService::InitMainRoleData() const {
    return ListOf(NpcTypes::MainRole, Run::System().f_MainRolePool(), Run::System().f_MainRole());
}

DataPackage RoleDisplayService::InitMateData() const {
    return ListOf(NpcTypes::GoodFriend, Run::System().f_MatesPool(), Run::System().f_Mate());
}

DataPackage RoleDisplayService::InitTeamData() const {
    DataPackage package = InitPackage();
    const BG_Role& mainRole = *Run::BasicData().f_MainRole();
    package.ShowRole = mainRole.Id();
    Add(package, mainRole, true);
    auto fielded = Run::Player().f_Mates();
    fielded.removeIf([](const BG_Mates* mate) { return mate->f_MatesStatus() != MatesStatus::GoToBattle; });
    std::stable_sort(fielded.begin(), fielded.end(), ComparerMate());
    for (const BG_Mates* mate : fielded) Add(package, *mate->f_Role(), true);
    return package;
}

DataPackage RoleDisplayService::GetData(RoleListType type) const {
    switch (type) {
        case RoleListType::InitMainRole:
            return InitMainRoleData();
        case RoleListType::InitMate:
            return InitMateData();
        case RoleListType::InitTeam:
            return InitTeamData();
    }
    return InitPackage();
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
