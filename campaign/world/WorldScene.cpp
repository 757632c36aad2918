#include "campaign/world/WorldScene.h"

#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/camp/CampService.h"
#include "run/events/AlertEvents.h"
#include "run/events/StoryEvents.h"
#include "run/profile/StatisticsService.h"
#include "shell/SceneEvents.h"
#include "shell/audio/AudioManager.h"

namespace Tessaryn::Oathvane::Game::World::Systems {

namespace Run = Battlefield::Run;
using Project::Components::AudioConst;
using Project::Components::AudioManager;

namespace {

const QString sceneName = QStringLiteral("World");
constexpr int LastDayOfLessons = 4;

void BeginRecord(int day) {
    const QList<CampType> visitors = Project::Services::CampService::VisitorsOn(day);
    Project::Services::StatisticsService::RecordOnDayStart(
        visitors.contains(CampType::Trader), visitors.contains(CampType::Mercenary),
        visitors.contains(CampType::Doctor), visitors.contains(CampType::Tutor));
}

QStringList LessonsOf(int day) {
    struct Lessons {
        const char* names;
        int count;
    };
    static constexpr Lessons days[] = {
        {"Day01_%1.prefab", 3}, {"Day02_%1.prefab", 6}, {"Day03_World_%1.prefab", 7}, {"Day04_World_%1.prefab", 8}};
    if (day < 1 || day > LastDayOfLessons) return {};
    // Those of the last day explain what to do with somebody by the road. Whoever has met one knows.
    if (day == LastDayOfLessons && Run::Stage().f_CurEvent()) return {};
    QStringList lessons;
    for (int i = 1; i <= days[day - 1].count; ++i) lessons += QString(days[day - 1].names).arg(i);
    return lessons;
}

}  // namespace

WorldScene::WorldScene(EventBus& events, Project::Services::SaveLoadService& saveLoadService)
    : events(events), saveLoadService(saveLoadService) {}

void WorldScene::StartSystem() {
    subscriptions += events.Subscribe<EnterSceneEvent>([this](const EnterSceneEvent& entered) {
        if (entered.Name == sceneName) InitScene();
    });
    subscriptions += events.Subscribe<ExitSceneEvent>([this](const ExitSceneEvent& left) {
        if (left.Name == sceneName) ExitScene();
    });
}

void WorldScene::InitScene() {
    const int day = Run::BasicData().f_Date();
    BeginRecord(day);
    events.Publish(Project::Events::SceneLessons{LessonsOf(day)});
    if (!AudioManager::IsThere()) return;
    const bool isSecond = GeneralRandom().Range(0, 2) == 1;
    AudioManager::Instance().PlayMusic(isSecond ? AudioConst::MusicConst::WorldSceneMusic2
                                                : AudioConst::MusicConst::WorldSceneMusic1);
}

void WorldScene::ExitScene() {
    events.Publish(Project::Events::Alert{});
    Run::Stage().f_MapRefreshCompleted(false);
    // A run that ends before that is begun anew, with its lessons.
    if (Run::BasicData().f_Date() > LastDayOfLessons || !Run::System().f_TeachingEnable()) saveLoadService.Save();
}

}  // namespace Tessaryn::Oathvane::Game::World::Systems
