#include "battle/rules/stage/StageSystem.h"

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/Tell.h"
#include "battle/rules/relics/BehaviorService.h"
#include "run/Run.h"
#include "tables/BG_Elite.h"
#include "tables/BG_EliteRefresh.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_MapInfo.h"
#include "tables/BG_QuestGenerate.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Components;
using Enums::StageState;

StageSystem::StageSystem(EventBus& events, FrameLoop& loop, Tasks& tasks, Services::StageService& stageService,
                         Services::RoleService& roleService, Services::BehaviorService& behaviorService,
                         Project::Services::QuestService& questService)
    : events(events),
      loop(loop),
      tasks(tasks),
      stageService(stageService),
      roleService(roleService),
      behaviorService(behaviorService),
      questService(questService) {}

// --- The beginning

void StageSystem::StartSystem() {
    stageService.SetupObservableGroup();
    roleService.SetupObservableGroup();
    BuildStage();
}

void StageSystem::BuildStage() {
    const BG_Stage& chosen = Run::Stage();
    const BG_EnemyGroup* group = BG_EnemyGroup::GetEntity(chosen.f_CurStage());
    if (!group) throw Fault(QStringLiteral("there is no enemy group %1").arg(chosen.f_CurStage().Text()));

    stageService.CreateStage(CreatePlayersSide(*group), group->Id());
    events.Publish(Events::StageBuilt{chosen.f_BattleSceneName()});
}

Entity& StageSystem::CreateMainRole() {
    Entity* player = roleService.CreatePlayer();
    if (!player) throw Fault(QStringLiteral("there is a main role already"));
    const auto& control = player->Get<PlayerControlComponent>();
    if (!control.SpecialSkill) LogError(QStringLiteral("大招没有配置"));
    player->Add<UltimateComponent>(control.SpecialSkill, control.RageValue);
    LogInfo(QStringLiteral("大招component"));
    return *player;
}

EntityList StageSystem::CreatePlayersSide(const BG_EnemyGroup& group) {
    EntityList side{&CreateMainRole()};
    for (BG_Mates* mate : Run::Player().f_Mates()) {
        if (mate->f_MatesStatus() != MatesStatus::GoToBattle) continue;
        Entity* partner = roleService.CreatePartner(*mate);
        if (!partner) continue;
        side.push_back(partner);
        if (const BG_Role* role = mate->f_Role(); !role->f_ComboTreeName().isEmpty())
            behaviorService.AddBehaviorTree(role->f_ComboTreeName(), partner, role->f_ComboCheckTime(),
                                            Project::Services::TreeKind::Combo);
    }
    for (BG_Role* lent : group.f_Mate())
        if (Entity* partner = roleService.CreatePartner(*lent))
            if (partner->Get<AttrComponent>().isAlreadyBattle) side.push_back(partner);
    return side;
}

// --- The end

void StageSystem::Setup(Entity& stage) {
    if (watched) return LogError(QStringLiteral("在？为什么会创建两个战场？"));
    watched = &stage;
    tasks.Run(WatchForTheEnd(stage));
}

Task<> StageSystem::WatchForTheEnd(Entity& stage) {
    co_await loop.Frames(10);
    auto* info = stage.Find<StageInfoComponent>();
    if (!info) co_return;
    stageEndHandlers += info->EnemyCount.Subscribe([this](int count) {
        if (count == 0) OnStageFinished(true);
    });
    stageEndHandlers += info->IsPlayerLive.Subscribe([this](bool isLive) {
        if (!isLive) OnStageFinished(false);
    });
}

void StageSystem::OnStageFinished(bool isWin) {
    auto* info = stageService.GetInfo();
    if (!info) return;
    // Whoever has died with the last enemy has lost all the same.
    const bool isVictory = isWin && info->IsPlayerLive;
    if (isVictory) TakeOverMap();
    info->StageState = isVictory ? StageState::Victory : StageState::Defeated;
    Tell(events, Events::BattleUIEvents{Enums::BattleUIEvent::Over});
}

/// The place that was fought for falls to the side that the quest favours.
void StageSystem::TakeOverMap() {
    const auto [camp, mapId] = questService.GetInfo();
    if (camp == Camp::Null) return;
    const auto generators = BG_GameConfig::GetEntity(0).f_QuestGenerate();
    const auto elites = generators.isEmpty() ? QList<BG_Elite*>() : generators.front()->f_Elite();
    const auto refreshes = Run::Player().f_EliteRefresh();
    if (!elites.isEmpty() && !refreshes.isEmpty()) {
        refreshes.front()->f_CurProbability(elites.front()->f_InitProbability());
        refreshes.front()->f_CD(elites.front()->f_CD());
    }
    for (BG_MapInfo* place : Run::Player().f_MapInfo())
        if (place->f_MapID() == mapId) {
            place->f_Camp(camp);
            break;
        }
    questService.SetInfo(Camp::Null, 0);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
