#pragma once
#include "tales/stories/StoryService.h"

namespace Tessaryn::Oathvane::Game::Project::Events {

enum class AwardType {
    Money = 0,
    Hp = 1,
    Mate = 2,
    StoryMate = 3,
    Skill = 4,
    HolyRelic = 5,
    CampEngland = 6,
    CampFrance = 7,
    OptionalChoose = 8,
};

/// One thing that a story gives. It is shown, and granted when the player has taken it.
struct AwardInfo {
    AwardType type = AwardType::Money;
    int amount = 0;           ///< money, hit points, or the force of a crown
    BG_Role* role = nullptr;  ///< a mate
    BG_HolyRelic* relic = nullptr;
    QList<BG_Skill*> skills = {};
    QList<Services::OptionalAward> choices = {};
    void Tell(EventText& text) const { text("type", type)("amount", amount); }
};

}  // namespace Tessaryn::Oathvane::Game::Project::Events
