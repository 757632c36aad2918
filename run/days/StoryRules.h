#pragma once
#include <deque>
#include <variant>

#include "tables/BG_HolyRelic.h"
#include "tables/BG_OptionalAward.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"
#include "tables/BG_Story.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

enum class OptionalAwardType { Role = 0, Skill = 1, HolyRelic = 2 };

/// One of the things from which the player may choose at a story's end.
struct OptionalAward {
    std::variant<BG_Role*, BG_Skill*, BG_HolyRelic*> data;
    OptionalAwardType type() const { return OptionalAwardType(data.index()); }

    template <class Row>
    Row* As() const {
        const auto* row = std::get_if<Row*>(&data);
        return row ? *row : nullptr;
    }
};

/// Knows which stories are due at a moment of the run, in which order, and what they let the player choose from.
class StoryRules {
public:
    /// The stories to play now, by their index. Those of the map and the camp belong to a day and are told once in a
    /// run; those of a battle belong to its quest, and come again if they ask for stories before them.
    std::deque<BG_Story*> GetStory(StoryTriggerPoint triggerPoint) const;
    /// It has been told.
    void Over(BG_Story* story);

    /// Draws what a choice offers. Fewer things than it asks for when there is nothing left to draw from.
    QList<OptionalAward> GetOptionalResult(const BG_OptionalAward& choice) const;
    /// The relics and mates that the run lacks and that aren't among those drawn so far.
    bool CanAddHolyRelic(const BG_OptionalAward& choice, const QList<OptionalAward>& drawn,
                         QList<BG_HolyRelic*>& left) const;
    bool CanAddMate(const BG_OptionalAward& choice, const QList<OptionalAward>& drawn, QList<BG_Role*>& left) const;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
