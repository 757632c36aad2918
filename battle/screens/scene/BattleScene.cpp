#include "battle/screens/scene/BattleScene.h"

#include "battle/rules/BattleClasses.h"
#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/events/AlertEvents.h"
#include "run/events/StoryEvents.h"
#include "shell/audio/AudioManager.h"
#include "tables/BG_Role.h"
#include "tables/BG_UltimateSkill.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using Project::Components::AudioConst;
using Project::Components::AudioManager;

namespace {

const QString sceneName = QStringLiteral("Battle");

/// Nobody has any yet when a battle begins: the ultimate would be released for nothing.
bool HandsOnDebuffs() {
    const BG_Role* hero = Run::BasicData().f_MainRole();
    return hero && hero->f_UltimateSkill() && hero->f_UltimateSkill()->f_Type() == UltimateType::KickBack;
}

QStringList LessonsOf(int day) {
    QStringList lessons;
    if (day == 1)
        for (int i = 4; i <= 13; ++i) lessons += QStringLiteral("Day01_%1.prefab").arg(i);
    if (day == 2)
        for (const int i : HandsOnDebuffs() ? QList{0, 1, 2, 5} : QList{0, 1, 2, 3, 4})
            lessons += QStringLiteral("Day02_Battle_%1.prefab").arg(i);
    return lessons;
}

}  // namespace

BattleScene::BattleScene(EventBus& events, EntityDatabase& entities,
                         Project::Services::SaveLoadService& saveLoadService,
                         Project::Services::HolyRelicDataService& holyRelicDataService,
                         Project::Services::BehaviorService& behaviorService)
    : events(events),
      entities(entities),
      saveLoadService(saveLoadService),
      holyRelicDataService(holyRelicDataService),
      behaviorService(behaviorService) {}

void BattleScene::StartSystem() {
    subscriptions += events.Subscribe<EnterSceneEvent>([this](const EnterSceneEvent& entered) {
        if (entered.Name == sceneName) InitScene();
    });
    subscriptions += events.Subscribe<ExitSceneEvent>([this](const ExitSceneEvent& left) {
        if (left.Name == sceneName) ExitScene();
    });
}

void BattleScene::InitScene() {
    saveLoadService.SaveForBattle();
    events.Publish(Project::Events::SceneLessons{LessonsOf(Run::BasicData().f_Date())});
    if (!AudioManager::IsThere()) return;
    const bool isSecond = GeneralRandom().Range(0, 2) == 1;
    AudioManager::Instance().PlayMusic(isSecond ? AudioConst::MusicConst::BattleMusic2
                                                : AudioConst::MusicConst::BattleMusic1);
}

void BattleScene::ExitScene() {
    events.Publish(Project::Events::Alert{});
    ClearBattle(entities, holyRelicDataService, behaviorService);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
