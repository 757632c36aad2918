#include "battle/rules/stage/RoleService.h"

#include <algorithm>

#include "battle/rules/stage/Blueprints.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

using namespace Battlefield::Components;
using Battlefield::Blueprints::PlayerInfoBlueprint;
using Battlefield::Blueprints::RoleInfoBlueprint;

namespace {

constexpr int RoleCollection = 3;
constexpr std::size_t MostOfOneSide = 16;

constexpr int FirstPartnerPlace = 2;
constexpr int FirstEnemyPlace = 5;
constexpr int LastEnemyPlace = 8;
constexpr int WaitingPartner = 0;
constexpr int WaitingEnemy = 9;

int PositionOf(const Entity& role) {
    return role.Get<AttrComponent>().Position;
}

}  // namespace

RoleService::RoleService(EntityDatabase& entities)
    : entities(entities), entityCollection(entities.GetCollection(RoleCollection)) {}

void RoleService::SetupObservableGroup() {
    playerGroup = entities.Watch(GroupRule::Of<PlayerControlComponent>({}, RoleCollection));
    enemyGroup = entities.Watch(GroupRule::Of<EnemyComponent>({}, RoleCollection));
    partnerGroup = entities.Watch(GroupRule::Of<PartnerComponent>({}, RoleCollection));
}

Entity* RoleService::CreatePlayer() {
    if (playerGroup->Count() > 0) return nullptr;
    Entity& player = entityCollection.Create();
    PlayerInfoBlueprint().Apply(player);
    return &player;
}

Entity* RoleService::CreatePartner(BG_Mates& mate) {
    if (mate.f_CurHP() <= 0) return nullptr;
    const RoleInfoBlueprint blueprint(mate, mate.f_Position(), true);
    Entity& partner = entityCollection.Create();
    blueprint.Apply(partner);
    partner.Add<PartnerComponent>(mate.f_Role()->f_NpcQuality(), nullptr, nullptr, mate.Index());
    return &partner;
}

Entity* RoleService::CreatePartner(BG_Role& role) {
    if (partnerGroup->Count() >= MostOfOneSide) return nullptr;
    const int place = FreePartnerPlace();
    const RoleInfoBlueprint blueprint(role, place, place != WaitingPartner);
    if (!blueprint.IsComplete()) return nullptr;
    Entity& partner = entityCollection.Create();
    blueprint.Apply(partner);
    partner.Add<PartnerComponent>(role.f_NpcQuality());
    return &partner;
}

int RoleService::FreePartnerPlace() const {
    const EntityList partners = GetPartners();
    for (int place = FirstPartnerPlace; place < FirstEnemyPlace; ++place)
        if (std::none_of(partners.begin(), partners.end(), [&](Entity* one) { return PositionOf(*one) == place; }))
            return place;
    return WaitingPartner;
}

Entity* RoleService::CreateEnemy(BG_Role& role) {
    const std::size_t count = enemyGroup->Count();
    if (count >= MostOfOneSide) return nullptr;
    const int place = FirstEnemyPlace + static_cast<int>(count);
    const bool isOnField = place <= LastEnemyPlace;
    const RoleInfoBlueprint blueprint(role, isOnField ? place : WaitingEnemy, isOnField);
    if (!blueprint.IsComplete()) return nullptr;
    Entity& enemy = entityCollection.Create();
    blueprint.Apply(enemy);
    enemy.Add<EnemyComponent>();
    return &enemy;
}

EntityList RoleService::GetEnemies() const {
    return enemyGroup ? enemyGroup->Members() : EntityList();
}

EntityList RoleService::GetPartners() const {
    return partnerGroup ? partnerGroup->Members() : EntityList();
}

Entity& RoleService::GetRoleByPos(int position) const {
    Entity* dead = nullptr;
    const auto find = [&](const EntityList& roles) -> Entity* {
        for (Entity* role : roles) {
            if (PositionOf(*role) != position) continue;
            if (role->Get<AttrComponent>().CurrentHp > 0) return role;
            dead = role;
        }
        return nullptr;
    };
    Entity* living = position == 1 ? GetPlayer() : find(position < FirstEnemyPlace ? GetPartners() : GetEnemies());
    if (living) return *living;
    if (dead) return *dead;
    throw Fault(QStringLiteral("nobody stands at position %1").arg(position));
}

void RoleService::RemoveRole(Entity& role) {
    entityCollection.Remove(role);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
