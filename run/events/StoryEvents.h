#pragma once
#include "engine/kernel/EventText.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Project::Events {

/// Asks for the stories that are due at this point.
struct StartStory {
    StoryTriggerPoint triggerPoint = StoryTriggerPoint::InMap;
    bool isHeard = false;  ///< somebody tells them, and will say when they are over
    void Tell(EventText& text) const { text("triggerPoint", triggerPoint); }
};

enum class AwardTimePoint { End = 0, ReplaceEnd = 1, ReplaceStart = 2 };

/// Tells how far the awards of a story have come: all are given, or the player has decided in the replace dialog who or
/// what makes room. Whoever opens that dialog beside them has them wait by `ReplaceStart`.
struct AwardTimePointEvent {
    AwardTimePoint awardTimePoint = AwardTimePoint::End;
    void Tell(EventText& text) const { text("awardTimePoint", awardTimePoint); }
};

/// A scene has been entered, and these lessons of the tutorial belong to it, by their addresses. They may begin once
/// the stories are told. Most days have none.
struct SceneLessons {
    QStringList Lessons;
    void Tell(EventText& text) const { text("Lessons", Lessons); }
};

}  // namespace Tessaryn::Oathvane::Game::Project::Events
