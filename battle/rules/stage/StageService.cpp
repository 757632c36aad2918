#include "battle/rules/stage/StageService.h"

#include <algorithm>

#include "battle/rules/relics/BehaviorService.h"
#include "battle/rules/stage/Blueprints.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_HolyRelic.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using namespace Components;

using Project::Services::TreeKind;

namespace {

constexpr int StageCollection = 5;
constexpr std::size_t MostEnemiesOnField = 4;

template <class Component>
EntityList With(const EntityList& roles) {
    EntityList found;
    for (Entity* role : roles)
        if (role->Has<Component>()) found.push_back(role);
    return found;
}

EntityList OneOf(const EntityList& roles) {
    Entity* one = RandomService::OneOf(RandomType::RelicBattle, roles);
    return one ? EntityList{one} : EntityList();
}

/// One role, for the whole battle.
bool IsDrawn(ActionTargetType type) {
    return type == ActionTargetType::OurRandom || type == ActionTargetType::MatesRandom ||
           type == ActionTargetType::EnemyRandom;
}

}  // namespace

const EntityList StageService::nobody;

StageService::StageService(EntityDatabase& entities, RoleService& roleService, BehaviorService& behaviorService)
    : entities(entities),
      entityCollection(entities.GetCollection(StageCollection)),
      roleService(roleService),
      behaviorService(behaviorService) {}

void StageService::SetupObservableGroup() {
    stageGroup = entities.Watch(GroupRule::Of<StageInfoComponent>({}, StageCollection));
}

Entity& StageService::CreateStage(const EntityList& mateList, const BGId& stageId) {
    Entity& stage = entityCollection.Create();
    Blueprints::StageBlueprint(mateList, stageId).Apply(stage);
    auto& info = stage.Get<StageInfoComponent>();
    for (BG_Role* role : info.EnemyIdList) {
        Entity* enemy = roleService.CreateEnemy(*role);
        if (!enemy) continue;  // nobody can beat an enemy that is not there
        if (info.EnemyList.size() < MostEnemiesOnField) {
            info.EnemyList.push_back(enemy);
            info.RoleList.push_back(enemy);
        }
        info.EnemyCount = info.EnemyCount + 1;
    }
    stage.Add<InfluenceComponent>();
    if (Entity* player = GetPlayer()) InitHolyRelic(*player);
    return stage;
}

void StageService::InitHolyRelic(Entity& player) {
    for (const BG_ActiveHolyRelic* active : Run::Player().f_ActiveHolyRelic())
        if (const BG_HolyRelic* relic = active->f_Relic())
            for (Entity* role : GetEntitiesByType(player, relic->f_TargetType())) HaveWatched(*role, *relic);
}

void StageService::HaveNewcomerWatched(Entity& role) {
    for (const BG_ActiveHolyRelic* active : Run::Player().f_ActiveHolyRelic()) {
        const BG_HolyRelic* relic = active->f_Relic();
        if (!relic || IsDrawn(relic->f_TargetType())) continue;
        const EntityList watched = GetEntitiesByType(*GetPlayer(), relic->f_TargetType());
        if (std::find(watched.begin(), watched.end(), &role) != watched.end()) HaveWatched(role, *relic);
    }
}

void StageService::HaveWatched(Entity& role, const BG_HolyRelic& relic) {
    behaviorService.AddBehaviorTree(relic.f_TreeName(), &role, relic.f_TreeRunTimepoint(), TreeKind::Relic);
}

EntityList StageService::GetPartner() const {
    return With<PartnerComponent>(GetMates());
}

Entity* StageService::GetPlayer() const {
    const EntityList& mates = GetMates();
    const auto player = std::find_if(mates.rbegin(), mates.rend(),
                                     [](const Entity* role) { return role->Has<PlayerControlComponent>(); });
    return player == mates.rend() ? nullptr : *player;
}

EntityList StageService::GetEnemies(const Entity* excluded) const {
    EntityList others = GetEnemies();
    std::erase(others, excluded);
    return others;
}

EntityList StageService::GetEnemyByType(NpcTypes npcType) const {
    EntityList found = GetEnemies();
    std::erase_if(found, [&](Entity* enemy) {
        const BG_Role* role = enemy->Get<AttrComponent>().Role;
        return !role || role->f_NpcType() != npcType;
    });
    return found;
}

Entity* StageService::GetCurActionRole() const {
    const auto* info = GetInfo();
    return info ? info->CurrentActionRole : nullptr;
}

EntityList StageService::GetEntitiesByType(Entity& role, ActionTargetType type) const {
    const bool isEnemy = role.Has<EnemyComponent>();
    const auto own = [&]() -> const EntityList& { return isEnemy ? GetEnemies() : GetMates(); };
    const auto opposing = [&]() -> const EntityList& { return isEnemy ? GetMates() : GetEnemies(); };
    const auto partners = [&] { return isEnemy ? GetEnemyPartner(role) : GetPartner(); };
    switch (type) {
        case ActionTargetType::Self:
            return {&role};
        case ActionTargetType::OurAll:
            return own();
        case ActionTargetType::OurRandom:
            return OneOf(own());
        case ActionTargetType::MatesRandom:
            return OneOf(partners());
        case ActionTargetType::EnemyRandom:
            return OneOf(opposing());
        case ActionTargetType::EnemyAll:
            return opposing();
        case ActionTargetType::ExceptSelf:
            return partners();
        case ActionTargetType::Soldier:
            return GetEnemyByType(NpcTypes::Trash);
        case ActionTargetType::Elite:
            return GetEnemyByType(NpcTypes::Elite);
        case ActionTargetType::Boss:
            return GetEnemyByType(NpcTypes::Boss);
        case ActionTargetType::Null:
            break;
    }
    return {};
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
