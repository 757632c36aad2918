#include "run/days/RandomEventService.h"

#include "run/Run.h"
#include "run/chance/Choices.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_EventCondition.h"
#include "tables/BG_EventData.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_Mates.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

using Battlefield::Services::RandomService;
using World::Components::EventInfo;
namespace Run = Battlefield::Run;

namespace {

constexpr int daysOfARoll = 10;
constexpr qsizetype mostEssential = 3;

/// What the conditions of events ask about.
struct Record {
    Record() {
        roles += Run::BasicData().f_MainRole();
        for (const BG_Mates* mate : Run::Player().f_Mates()) roles += mate->f_Role();
        for (const BG_ActiveHolyRelic* relic : Run::Player().f_ActiveHolyRelic()) relics += relic->f_Relic();
    }

    bool Allows(const BG_Events& event) const {
        const auto conditions = event.f_EventCondition();
        if (conditions.isEmpty()) return true;
        const BG_EventCondition& one = *conditions.first();
        // The lesser of the two bounds is the least that the purse must hold.
        return one.f_Day().x <= float(day) && float(day) <= one.f_Day().y &&
               (one.f_MoneyLesser() == -1 || money >= one.f_MoneyLesser()) &&
               (one.f_MoneyGreater() == -1 || money <= one.f_MoneyGreater()) &&
               !events.contains(const_cast<BG_Events*>(&event)) && ContainsItem(roles, one.f_Roles(), true) &&
               ContainsItem(relics, one.f_HolyRelics(), true) && ContainsItem(events, one.f_PreEvents(), true) &&
               ContainsItem(events, one.f_PreEvents2(), false) && ContainsItem(stories, one.f_PreStory1(), true) &&
               ContainsItem(stories, one.f_PreStory2(), false);
    }

    int day = Run::BasicData().f_Date();
    int money = Run::BasicData().f_Money();
    QList<BG_Role*> roles;
    QList<BG_HolyRelic*> relics;
    QList<BG_Events*> events = Run::Stage().f_SucceedEvents();
    QList<BG_Story*> stories = Run::Player().f_PlayerSucceedStory();
};

QList<BG_Events*> Of(EventPriority priority, QList<BG_Events*> events) {
    erase_if(events, [&](const BG_Events* event) { return event->f_Priority() != priority; });
    return events;
}

}  // namespace

void RandomEventService::RollEventNumber() {
    const auto records = Run::Player().f_EventData();
    if (records.isEmpty()) return;
    BG_EventData& record = *records.first();
    if (!record.f_EventNumbers()) record.f_EventNumbers(IntList());
    record.f_EventNumbers()->clear();

    // The list itself is shuffled: the next roll goes on from there.
    IntList& counts = *BG_GameConfig::GetEntity(0).f_EventGenerate();
    Shuffle(RandomType::Events, counts, daysOfARoll);
    *record.f_EventNumbers() = counts.first(std::min<qsizetype>(daysOfARoll, counts.size()));
}

QList<BG_Events*> RandomEventService::GetActivatedEvent() const {
    const Record record;
    return BG_Events::FindEntities([&](const BG_Events& event) { return record.Allows(event); });
}

BG_Events* RandomEventService::GetRandomEvent(const QList<BG_Events*>& events) const {
    return events.value(
        DrawByWeight(RandomType::Events, events, [](const BG_Events* event) { return event->f_Weight(); }));
}

/// Takes all when there are no more than wanted, without a draw.
void RandomEventService::Draw(QList<BG_Events*> from, qsizetype count, QList<BG_Events*>& into) const {
    if (from.size() <= count) {
        into += from;
        return;
    }
    for (; count > 0; --count) {
        BG_Events* drawn = GetRandomEvent(from);
        if (!drawn) return;
        into += drawn;
        from.removeOne(drawn);
    }
}

QList<BG_Events*> RandomEventService::GetEvents() {
    const int dayOfRoll = (Run::BasicData().f_Date() - 1) % daysOfARoll;
    if (dayOfRoll == 0) RollEventNumber();

    const QList<BG_Events*> active = GetActivatedEvent();
    QList<BG_Events*> events;
    const QList<BG_Events*> essential = Of(EventPriority::Essential, active);
    Draw(essential, mostEssential, events);
    const auto records = Run::Player().f_EventData();
    if (active.isEmpty() || essential.size() > mostEssential || records.isEmpty()) return events;

    const auto numbers = records.first()->f_EventNumbers();
    if (!numbers || numbers->size() <= dayOfRoll) {
        LogError(QStringLiteral("随机事件数量配置有误"));
        return events;
    }
    // Others fill up what is left of the day's number.
    const int number = numbers->at(dayOfRoll);
    for (const EventPriority priority : {EventPriority::High, EventPriority::Normal})
        if (events.size() < number) Draw(Of(priority, active), number - events.size(), events);
    return events;
}

QList<EventInfo> RandomEventService::GetEvents(QList<MapInfo>& maps) {
    QList<EventInfo> placed;
    const QList<BG_Events*> events = GetEvents();
    // The last ones first: what the day can do without has the wider choice.
    for (auto event = events.rbegin(); event != events.rend(); ++event) {
        const QList<BG_Map*> allowed = (*event)->f_Maps();
        QList<MapInfo> candidates = PlacesForContent(maps);
        if (!allowed.isEmpty())
            erase_if(candidates, [&](const MapInfo& place) { return !allowed.contains(place.map); });
        if (candidates.isEmpty()) {
            LogInfo(QStringLiteral("没有满足条件的点"));
            break;
        }
        const MapInfo taken = RandomService::OneOf(RandomType::Events, candidates);
        maps.removeOne(taken);
        placed.append({*event, taken.map});
    }
    return placed;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
