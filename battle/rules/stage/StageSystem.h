#pragma once
#include "battle/rules/BattleMemory.h"
#include "battle/rules/stage/StageService.h"
#include "engine/entities/System.h"
#include "engine/kernel/EventBus.h"
#include "engine/kernel/FrameLoop.h"
#include "run/days/QuestService.h"
#include "tables/BG_EnemyGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Builds the battle when it starts: roles, stage, trees. Then waits for its end.
class StageSystem : public IManualSystem, public ISetupSystem, public ITeardownSystem, public BattleMemory {
public:
    StageSystem(EventBus& events, FrameLoop& loop, Tasks& tasks, Services::StageService& stageService,
                Services::RoleService& roleService, Services::BehaviorService& behaviorService,
                Project::Services::QuestService& questService);

    int Priority() const override { return -100; }
    void StartSystem() override;
    void StopSystem() override { stageEndHandlers.End(); }
    void Forget() override { watched = nullptr; }
    /// The battle that the run's stage tells of.
    void BuildStage();

    GroupRule GetGroup() const override { return GroupRule::Of<Components::StageInfoComponent>(); }
    void Setup(Entity& stage) override;
    void Teardown(Entity&) override { stageEndHandlers.Empty(); }

private:
    Entity& CreateMainRole();
    EntityList CreatePlayersSide(const BG_EnemyGroup& group);
    Task<> WatchForTheEnd(Entity& stage);
    void OnStageFinished(bool isWin);
    void TakeOverMap();

    EventBus& events;
    FrameLoop& loop;
    Tasks& tasks;
    Services::StageService& stageService;
    Services::RoleService& roleService;
    Services::BehaviorService& behaviorService;
    Project::Services::QuestService& questService;
    Entity* watched = nullptr;
    Subscriptions stageEndHandlers;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
