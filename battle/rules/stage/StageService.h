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
    /// Relics that watch a whole side, or all of a rank, watch whoever steps in later as well.
    void HaveNewcomerWatched(Entity& role);

    Entity* GetStage() const { return stageGroup ? stageGroup->First() : nullptr; }
    /// How the battle stands; nothing without a stage.
    Components::StageInfoComponent* GetInfo() const {
        Entity* stage = GetStage();
        return stage ? stage->Find<Components::StageInfoComponent>() : nullptr;
    }
    bool IsInCombat() const {
        const auto* info = GetInfo();
        return info && info->StageState == Enums::StageState::InCombat;
    }
    Enums::RoundPhase GetPhase() const { return IsInCombat() ? GetInfo()->Phase : Enums::RoundPhase::Idle; }
    bool IsPlayersTurn() const { return GetPhase() == Enums::RoundPhase::PlayersTurn; }
    void Enter(Enums::RoundPhase phase) {
        if (auto* info = GetInfo()) info->Phase = phase;
    }

    /// The player's side: the main role, then the partners.
    const EntityList& GetMates() const { return ListOf(&Components::StageInfoComponent::MateList); }
    EntityList GetPartner() const;
    Entity* GetPlayer() const;
    const EntityList& GetEnemies() const { return ListOf(&Components::StageInfoComponent::EnemyList); }
    EntityList GetEnemies(const Entity* excluded) const;
    EntityList GetEnemyPartner(const Entity& self) const { return GetEnemies(&self); }
    EntityList GetEnemyByType(NpcTypes npcType) const;
    const EntityList& GetAllRoles() const { return ListOf(&Components::StageInfoComponent::RoleList); }
    Entity* GetCurActionRole() const;

    /// Whom a relic or a tree's action means, seen from `role`.
    EntityList GetEntitiesByType(Entity& role, ActionTargetType type) const;

private:
    void HaveWatched(Entity& role, const BG_HolyRelic& relic);
    const EntityList& ListOf(EntityList Components::StageInfoComponent::*roles) const {
        const auto* info = GetInfo();
        return info ? info->*roles : nobody;
    }

    static const EntityList nobody;

    EntityDatabase& entities;
    EntityCollection& entityCollection;
    RoleService& roleService;
    BehaviorService& behaviorService;
    std::shared_ptr<Group> stageGroup;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
