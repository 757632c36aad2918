#pragma once
#include "battle/rules/components/RoleComponents.h"
#include "engine/entities/EntityDatabase.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

using Battlefield::EntityList;

/// The roles of the battle: makes them from the run and the enemy group, and finds them again, the dead included.
/// One for each battle.
class RoleService {
public:
    explicit RoleService(EntityDatabase& entities);

    void SetupObservableGroup();

    /// Nothing when there is one already.
    Entity* CreatePlayer();
    /// A mate of the run. Nothing for a dead one.
    Entity* CreatePartner(BG_Mates& mate);
    /// One that the enemy group lends for this battle.
    Entity* CreatePartner(BG_Role& role);
    Entity* CreateEnemy(BG_Role& role);

    Entity* GetPlayer() const { return playerGroup ? playerGroup->First() : nullptr; }
    /// In order of creation: on the field, waiting and dead.
    EntityList GetEnemies() const;
    EntityList GetPartners() const;
    /// Who lives at a position, or else who died there. A fault when nobody ever stood there.
    Entity& GetRoleByPos(int position) const;

    /// Takes it out of the battle. What it carried can be read until the battle's scene has ended.
    void RemoveRole(Entity& role);

private:
    int FreePartnerPlace() const;

    EntityDatabase& entities;
    EntityCollection& entityCollection;
    std::shared_ptr<Group> playerGroup;
    std::shared_ptr<Group> enemyGroup;
    std::shared_ptr<Group> partnerGroup;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
