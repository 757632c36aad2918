#pragma once
#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/components/StageComponents.h"

/// What a new entity of the battle begins with. All its components are there before anybody is told of it.
namespace Tessaryn::Oathvane::Game::Battlefield::Blueprints {

/// The main role, from the run.
class PlayerInfoBlueprint {
public:
    void Apply(Entity& entity) const;
};

/// A partner or an enemy.
class RoleInfoBlueprint {
public:
    /// A mate of the run, at its own level.
    RoleInfoBlueprint(BG_Mates& mate, int position, bool isAlreadyBattle);
    /// An enemy or a lent partner, as strong as the difficulty has it.
    RoleInfoBlueprint(BG_Role& role, int position, bool isAlreadyBattle);

    /// False when the content does not say how strong the role is: it can't fight then.
    bool IsComplete() const { return hitPoints > 0; }
    void Apply(Entity& entity) const;

private:
    std::vector<Components::ActionGroup> ActionGroups() const;

    BG_Role* role;
    BG_Mates* mate = nullptr;
    BG_RoleGrow* grow = nullptr;
    int position;
    bool isAlreadyBattle;
    int hitPoints = 0;
    int maxHitPoints = 0;
};

/// The stage, with the player's side on it and no enemies yet.
class StageBlueprint {
public:
    StageBlueprint(const EntityList& mateList, const BGId& stageId) : mateList(mateList), stageId(stageId) {}
    void Apply(Entity& entity) const;

private:
    const EntityList& mateList;
    BGId stageId;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Blueprints
