#pragma once
#include "campaign/awards/AwardSystem.h"
#include "campaign/lessons/TeachingEventListener.h"
#include "campaign/map/MapMarginSystem.h"
#include "campaign/stories/StorySystem.h"
#include "engine/container/Scope.h"
#include "engine/talk/Talks.h"

namespace Tessaryn::Oathvane::Game::Project {

/// What the campaign has that lives as long as the app: stories, talks and lessons come in every scene.
using CampaignRules =
    ClassList<Talks, Services::TalkService, Services::TeachingService, Services::StoryService,
              Systems::TeachingEventListener, Systems::StorySystem, Systems::AwardSystem, Systems::MapMarginSystem>;

}  // namespace Tessaryn::Oathvane::Game::Project
