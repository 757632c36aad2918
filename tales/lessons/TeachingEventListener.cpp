#include "tales/lessons/TeachingEventListener.h"

#include "shell/SceneEvents.h"
#include "tables/BG_SystemData.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

TeachingEventListener::TeachingEventListener(EventBus& events, Canvas& canvas, Services::TeachingService& teaching,
                                             Services::StoryService& stories) {
    subscriptions += canvas.Events().Subscribe([&teaching](const QString& name) {
        if (name == u"Next") teaching.Next();
        if (name == u"Hide") teaching.HideNowTeaching();
        if (name == u"Close") {
            BG_SystemData& profile = BG_SystemData::GetEntity(0);
            profile.f_TeachingEnable(!profile.f_TeachingEnable());
        }
    });
    subscriptions += events.Subscribe<Events::SceneLessons>([&](const Events::SceneLessons& scene) {
        // What the scene before has left over belongs to nothing here, and would keep the hand closed in battle.
        teaching.ClearData();
        if (!scene.Lessons.isEmpty()) teaching.TeachingRegister(scene.Lessons);
        stories.AddTeachingCallBack([&teaching] { teaching.StartTeaching(); });
    });
    subscriptions += events.Subscribe<EnterSceneEvent>([&teaching](const EnterSceneEvent& scene) {
        // Nobody is taught a journey that has been left.
        if (scene.Name == UIManager::MainMenu || scene.Name == u"Login") teaching.ClearData();
    });
}

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
