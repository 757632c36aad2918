#include "battle/screens/scene/BattleApplication.h"

#include "battle/rules/BattleClasses.h"
#include "battle/screens/player/PlayerClasses.h"
#include "battle/screens/rewards/RewardClasses.h"
#include "battle/screens/roles/RoleClasses.h"
#include "battle/screens/scene/BattleScene.h"
#include "battle/screens/scene/Battlefield.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// The screens' view models stand last here; they still start before the rounds and the stage, which have lower
/// priorities.
using BattleSceneClasses =
    Joined<Joined<ClassList<Systems::BattleScene, Systems::BattlefieldSystem>, Systems::BattleSystems>,
           Joined<Joined<UI::RoleClasses, UI::PlayerClasses>, RewardScreens>>;

BattleApplication::BattleApplication()
    : ModuleApplication(AreaClasses::Of<BattleSceneClasses>(), ScopeOfKind<BattleLifetimeScope>()) {}

void BattleApplication::Bind() {
    MakeCollections(GetScope().Get<EntityDatabase>());
    Services::BattleServices::BindIn(GetScope());
    ModuleApplication::Bind();
}

void BattleApplication::StopApplication() {
    ModuleApplication::StopApplication();
    ForgetRoles(GetScope().Get<EntityDatabase>());
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
