#pragma once
#include "engine/kernel/EventBus.h"
#include "run/days/StoryRules.h"
#include "run/team/ItemService.h"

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

namespace Tessaryn::Oathvane::Game::Project::Services {

/// What stories give, and how the run gets it.
class StoryGifts {
public:
    StoryGifts(EventBus& events, ItemService& items) : events(events), items(items) {}

    /// Thing by thing, in the order in which they are shown. Whoever is a mate already and a relic that the run has had
    /// are left out. A talk names the ids, of a `BG_StoryAward` and of a `BG_OptionalAward`; both may be empty.
    static QList<Events::AwardInfo> Of(const QString& awardId, const QString& choiceId);
    /// What the player has chosen.
    static Events::AwardInfo Of(const OptionalAward& chosen);

    /// False when there is no room for the mate or the relic: the player may give up another for it.
    bool Grant(const Events::AwardInfo& gift);

private:
    EventBus& events;
    ItemService& items;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
