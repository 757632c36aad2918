#pragma once
#include "engine/container/Scope.h"
#include "engine/talk/Talks.h"
#include "tales/awards/AwardSystem.h"
#include "tales/ending/SingleGameEndUIViewModel.h"
#include "tales/lessons/TeachingEventListener.h"
#include "tales/stories/StorySystem.h"

namespace Tessaryn::Oathvane::Game::Project {

/// Stories, awards, talks, lessons and the end of a run come in every scene, so they live as long as the app.
using TaleClasses =
    ClassList<Talks, Services::TalkService, Services::TeachingService, Services::StoryService,
              Systems::TeachingEventListener, Systems::StorySystem, Systems::AwardSystem, UI::SingleGameEndUIViewModel>;

}  // namespace Tessaryn::Oathvane::Game::Project
