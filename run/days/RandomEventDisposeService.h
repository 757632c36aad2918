#pragma once
#include <functional>

#include "engine/kernel/EventBus.h"
#include "run/team/ItemService.h"
#include "tables/BG_Condition.h"
#include "tables/BG_EventEffect.h"
#include "tables/BG_Events.h"
#include "tables/BG_HolyRelic.h"

namespace Tessaryn::Oathvane::Game::World::Events {

/// What an answer leaves to be done once the event's talk is over.
struct RandomEventFinishAction {
    std::function<void()> callBack;
    void Tell(EventText&) const {}
};

/// The fight that an answer has led to begins. The stage's rows say against whom.
struct EventBattle {
    void Tell(EventText&) const {}
};

/// Somebody or something would join the run, but there is no place left: one of the two is set.
struct NoRoomLeft {
    BG_Role* mate = nullptr;
    BG_HolyRelic* relic = nullptr;
    void Tell(EventText& text) const { text("mate", mate)("relic", relic); }
};

/// The leader has died of an answer, outside of any battle. The run is over.
struct DiedByTheRoad {
    void Tell(EventText&) const {}
};

}  // namespace Tessaryn::Oathvane::Game::World::Events

namespace Tessaryn::Oathvane::Game::World::Services {

/// The rules of whoever waits by the road: which answers can be given, and what each does to the run.
class RandomEventDisposeService {
public:
    RandomEventDisposeService(EventBus& events, Project::Services::ItemService& itemService)
        : events(events), itemService(itemService) {}

    /// Of several needs only the last one counts: companions, silver, their number, cards.
    bool CheakCondition(const BG_Condition& condition) const;
    static bool CheackMate(const QList<BG_Role*>& roles);
    static bool CheackMoney(int value);
    static bool CheakMateNumber(int value);
    static bool CheakSkill(const QList<BG_Skill*>& skills);

    /// Applies an answer; only the first row counts. Nothing more of it is applied once the leader has died.
    void DisposeEffect(const QList<BG_EventEffect*>& effects);

    /// The sayings of an event, by the ids that its talk names.
    static QString GetEventName(const QString& id);
    static QString GetImg(const QString& id);
    static QString GetStory(const QString& id);

    /// It has been told.
    static void SaveEvents(BG_Events& event);

    /// Runs when the talk is over, before its screen closes: the fight.
    std::function<void()> RandomEventFinishBeforeCallback;

private:
    void Battle(const BG_EventEffect& effect);
    /// False when the leader has died of it.
    bool AddHealthy(const BG_EventEffect& effect);
    static void AddHealthyLimit(const BG_EventEffect& effect);
    static void MoneyEffect(const BG_EventEffect& effect);
    static void MoneyPercentage(int percentage);
    void MateEfeect(const BG_EventEffect& effect);
    void HolyRelicEffect(const BG_EventEffect& effect);
    static void SkillEffectType(const BG_EventEffect& effect);

    EventBus& events;
    Project::Services::ItemService& itemService;
};

}  // namespace Tessaryn::Oathvane::Game::World::Services
