#include "run/services/RoleDisplayService.h"

#include <algorithm>

#include "battle/rules/Run.h"
#include "run/services/ItemService.h"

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

DataPackage ListTeam() {
    DataPackage package;
    const BG_Role& mainRole = *Run::BasicData().f_MainRole();
    package.ShowRole = mainRole.Id();
    Add(package, mainRole, true);
    auto fielded = Run::Player().f_Mates();
    fielded.removeIf([](const BG_Mates* mate) { return mate->f_MatesStatus() != MatesStatus::GoToBattle; });
    std::stable_sort(fielded.begin(), fielded.end(), ComparerMate());
    for (const BG_Mates* mate : fielded) Add(package, *mate->f_Role(), true);
    return package;
}

}  // namespace

DataPackage RoleDisplayService::GetData(RoleListType type) const {
    const BG_SystemData& profile = Run::System();
    switch (type) {
        case RoleListType::InitMainRole:
            return ListOf(NpcTypes::MainRole, profile.f_MainRolePool(), profile.f_MainRole());
        case RoleListType::InitMate:
            return ListOf(NpcTypes::GoodFriend, profile.f_MatesPool(), profile.f_Mate());
        case RoleListType::InitTeam:
            return ListTeam();
    }
    return {};
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
