#pragma once
#include "battle/rules/components/StageComponents.h"
#include "battle/rules/stage/RoleService.h"

namespace Tessaryn::Oathvane::Game::Project::Services {
class BehaviorService;
}

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Project::Services::BehaviorService;
using Project::Services::RoleService;

/// The battle's field: who stands on which side. There is no stage before the roles are there and after the battle
/// has ended; then nobody is found.
///
/// The lists of both sides and of all roles are the field's own, and change as soon as somebody falls: whoever acts on
/// their members walks a copy.
class StageService {
public:
    StageService(EntityDatabase& entities, RoleService& roleService, BehaviorService& behaviorService);

    void SetupObservableGroup();
    Entity& CreateStage(const EntityList& mateList, const BGId& stageId);
    /// Has the run's relics act in this battle.
    void InitHolyRelic(Entity& player);

    Entity* GetStage() const { return stageGroup ? stageGroup->First() : nullptr; }
    /// How the battle stands; nothing without a stage.
    Components::StageInfoComponent* GetInfo() const { return stageInfo ? stageInfo : FindInfo(); }
    bool IsInCombat() const { return GetInfo() && GetInfo()->StageState == Enums::StageState::InCombat; }
    /// The player may play cards, use the ultimate, end the turn.
    bool IsPlayersTurn() const { return GetInfo() && GetInfo()->IsPlayersTurn; }

    /// The player's side: the main role, then the partners.
    const EntityList& GetMates() const { return GetInfo() ? GetInfo()->MateList : nobody; }
    EntityList GetPartner() const;
    Entity* GetPlayer() const;
    const EntityList& GetEnemies() const { return GetInfo() ? GetInfo()->EnemyList : nobody; }
    EntityList GetEnemies(const Entity* excluded) const;
    EntityList GetEnemyPartner(const Entity& self) const { return GetEnemies(&self); }
    EntityList GetEnemyByType(NpcTypes npcType) const;
    const EntityList& GetAllRoles() const { return GetInfo() ? GetInfo()->RoleList : nobody; }
    Entity* GetCurActionRole() const;

    /// Whom a relic or a tree's action means, seen from `role`.
    EntityList GetEntitiesByType(Entity& role, ActionTargetType type) const;

private:
    static const EntityList nobody;
    Components::StageInfoComponent* FindInfo() const;

    EntityDatabase& entities;
    EntityCollection& entityCollection;
    RoleService& roleService;
    BehaviorService& behaviorService;
    std::shared_ptr<Group> stageGroup;
    // Everybody asks for it all the time: it is looked up once for each stage.
    mutable Components::StageInfoComponent* stageInfo = nullptr;
    Subscription forgetting;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
