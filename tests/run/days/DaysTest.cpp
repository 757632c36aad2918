#include <gmock/gmock.h>

#include <set>

#include "run/chance/RandomService.h"
#include "run/days/Chapters.h"
#include "run/days/GameDataService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_EventCondition.h"
#include "tables/BG_EventData.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_Story.h"
#include "tables/BG_Weights.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

using Project::Services::GameDataService;
using Project::Services::RandomEventService;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::UnorderedElementsAre;

/// A run on its second day, which offers one quest of level 1, on a map of three villages and a shop.
class Days : public RunStart {
public:
    Days() {
        Begin();
        day.f_Dates(2);
        day.f_QuestNumber(1);
        Weigh(1, 100);
        Data().f_Date(2);
        for (const char* name : {"Mill", "Ford", "Oak"}) Place(name, BuildingType::Village);
        Place("Shop", BuildingType::Store);
        BG_GameConfig::GetEntity(0).f_EventGenerate(IntList{0, 1, 2, 3, 4, 5, 6, 7, 8, 9});
    }
    BG_Map& Place(const char* name, BuildingType type) {
        BG_Map& map = Make<BG_Map>(name);
        map.f_BuildingType(type);
        return map;
    }
    void Weigh(int level, int weight) {
        BG_Weights& row = MakeIn<BG_Weights>(day);
        row.f_Level(level);
        row.f_Weight(weight);
    }
    BG_Quest& Quest(const char* name, int level = 1, Camp side = Camp::Null) {
        BG_Quest& quest = Make<BG_Quest>(name);
        quest.f_QuestLevel(level);
        quest.f_Camp(side);
        quest.f_EnemyGroups_Add(BG_EnemyGroup::FindEntity());
        day.f_QuestGroup_Add(&quest);
        return quest;
    }
    BG_Events& Event(const char* name, EventPriority priority = EventPriority::Normal, int weight = 1) {
        BG_Events& event = Make<BG_Events>(name);
        event.f_Priority(priority);
        event.f_Weight(weight);
        return event;
    }
    BG_EventCondition& Condition(BG_Events& event) {
        BG_EventCondition& condition = MakeIn<BG_EventCondition>(event);
        condition.f_Day({1, 99});
        condition.f_MoneyLesser(-1);
        condition.f_MoneyGreater(-1);
        return condition;
    }
    std::set<std::string> Offered() {
        std::set<std::string> names;
        if (const auto* content = generator.GetQuestInfo())
            for (const auto& quest : content->QuestInfo) names.insert(quest.Quest->f_name().toStdString());
        return names;
    }

    BG_StageConfig& day = *BG_StageConfig::FindEntity([](const BG_StageConfig& one) { return one.f_Dates() == 2; });
    RandomEventService events;
    GameDataService generator{events};
    QStringList errors;
    LogCatcher catcher{[this](const QString& line, bool isError) {
        if (isError) errors += line;
    }};
};

TEST_F(Days, BelongToChapters) {
    for (BG_StageConfig* day : BG_StageConfig::FindEntities()) day->f_IsChapterEnd(day->f_Dates() % 2 == 0);
    BG_StageConfig& ofAnotherDifficulty = BG_StageConfig::NewEntity();
    ofAnotherDifficulty.f_GameDifficulty(GameDifficulty::Hard);
    ofAnotherDifficulty.f_Dates(3);
    ofAnotherDifficulty.f_IsChapterEnd(true);
    const struct {
        int date, number, before, last;
    } cases[] = {{1, 1, 0, 2}, {2, 1, 0, 2}, {3, 2, 2, 4}, {6, 3, 4, 6}, {7, 0, 0, 0}};
    for (const auto& one : cases) {
        const auto [number, before, last] = Battlefield::Run::ChapterOf(one.date);
        EXPECT_EQ(std::tie(number, before, last), std::tie(one.number, one.before, one.last)) << "day " << one.date;
    }
}

TEST_F(Days, OfferQuestsOfTheRunsSide) {
    Quest("Nobody's");
    Quest("Heron's", 1, Camp::England);
    Quest("Rose's", 1, Camp::France);
    const struct {
        bool isBoss;
        Camp chosen;
        int england, france;
        const char* offered;
    } cases[] = {
        {false, Camp::Null, 120, 80, "Nobody's"},   {false, Camp::France, 120, 80, "Rose's"},
        {true, Camp::France, 100, 100, "Nobody's"}, {true, Camp::France, 120, 80, "Heron's"},
        {true, Camp::England, 80, 120, "Rose's"},
    };
    for (const auto& one : cases) {
        day.f_IsBoss(one.isBoss);
        Battlefield::Run::Stage().f_ChooseCamp(one.chosen);
        Battlefield::Run::Stage().f_EnglandForce(one.england);
        Battlefield::Run::Stage().f_FranceForce(one.france);
        EXPECT_THAT(Offered(), ElementsAre(one.offered));
    }
}

TEST_F(Days, OfferWhatTheRunHasEarned) {
    BG_Quest &done = Make<BG_Quest>("Done"), &open = Make<BG_Quest>("Open");
    BG_Story& told = Make<BG_Story>("Told");
    Battlefield::Run::Stage().f_CompletedQuest_Add(&done);
    Quest("Free");
    Quest("After all").f_PreQuest({&done, &open});
    Quest("After one").f_PreQuest2({&done, &open});
    Quest("After none").f_PreQuest2({&open});
    Quest("After a story").f_PreStory({&told});
    day.f_QuestNumber(2);
    EXPECT_THAT(Offered(), UnorderedElementsAre("Free", "After one"));
}

TEST_F(Days, PlaceEachQuestWhereItMayBe) {
    BG_Map *mill = BG_Map::GetEntityByName("Mill"), *ford = BG_Map::GetEntityByName("Ford");
    Quest("A").f_Map({mill, ford});
    Quest("B").f_Map({mill, ford});
    day.f_QuestNumber(2);
    for (int again = 0; again < 20; ++again) {
        std::set<const BG_Map*> places;
        for (const auto& quest : generator.GetQuestInfo()->QuestInfo) places.insert(quest.Map);
        EXPECT_EQ(places, (std::set<const BG_Map*>{mill, ford}));
    }
}

TEST_F(Days, GoOnWhereTheContentHasGaps) {
    EXPECT_EQ(generator.GetQuestInfo(), nullptr) << "a day without quests";
    EXPECT_THAT(errors.join('\n').toStdString(), HasSubstr("没有配置地图或关卡"));

    Quest("Hard", 3);
    EXPECT_TRUE(Offered().empty()) << "no quest of a weighted level";
    day.f_Weights().first()->f_Weight(0);
    EXPECT_TRUE(Offered().empty()) << "no level can be drawn";

    day.f_Weights().first()->f_Weight(1);
    day.f_QuestNumber(5);
    for (const char* name : {"A", "B", "C", "D", "E"}) Quest(name);
    EXPECT_EQ(Offered().size(), 4U) << "one of them on the shop's place, one nowhere";
}

TEST_F(Days, AreMadeOnceForEachVisit) {
    Quest("A");
    Event("Fair");
    Data().f_Date(2);
    Player().f_EventData().first()->f_EventNumbers(IntList{0, 3});
    Battlefield::Run::Stage().f_MapRefreshCompleted(true);
    const auto* content = generator.GetQuestInfo();
    ASSERT_TRUE(content) << "a loaded run may say that its day is there, but nobody has made it yet";
    EXPECT_EQ(content->EventInfo.size(), 1);
    const auto quests = content->QuestInfo;
    EXPECT_EQ(generator.GetQuestInfo(), content);
    EXPECT_EQ(content->QuestInfo, quests);
    EXPECT_TRUE(content->EventInfo.isEmpty());
}

TEST_F(Days, HaveAsManyEventsAsWereRolled) {
    const struct {
        int essential, high, normal, number;
        int events, least;  ///< all of them, and how many of the priorities that come first
    } cases[] = {
        {5, 0, 0, 0, 3, 3}, {2, 0, 4, 0, 2, 2}, {1, 3, 4, 2, 2, 2},
        {1, 1, 4, 3, 3, 2}, {1, 1, 4, 2, 2, 2}, {0, 0, 2, 5, 2, 0},
    };
    for (const auto& one : cases) {
        for (BG_Events* old : BG_Events::FindEntities()) old->Delete();
        for (int i = 0; i < one.essential; ++i) Event("Essential", EventPriority::Essential);
        for (int i = 0; i < one.high; ++i) Event("High", EventPriority::High);
        for (int i = 0; i < one.normal; ++i) Event("Normal");
        Player().f_EventData().first()->f_EventNumbers(IntList{9, one.number});
        const auto chosen = events.GetEvents();
        EXPECT_EQ(chosen.size(), one.events);
        EXPECT_EQ(std::count_if(chosen.begin(), chosen.end(),
                                [](auto* event) { return event->f_Priority() != EventPriority::Normal; }),
                  one.least);
    }
    Data().f_Date(11);
    events.GetEvents();
    EXPECT_EQ(Player().f_EventData().first()->f_EventNumbers()->size(), 10) << "rolled anew every ten days";
}

TEST_F(Days, HaveEventsWhoseConditionsHold) {
    BG_Events &done = Event("Done"), &open = Event("Open");
    Condition(done);
    Battlefield::Run::Stage().f_SucceedEvents_Add(&done);
    BG_HolyRelic &held = Make<BG_HolyRelic>("Held"), &lost = Make<BG_HolyRelic>("Lost");
    MakeIn<BG_ActiveHolyRelic>(Player()).f_Relic(&held);
    Data().f_Money(100);
    const QList<BG_Events*> both{&done, &open};
    const QList<BG_HolyRelic*> relics{&held, &lost};
    const auto days = [](float first, float last) { return [=](BG_EventCondition& one) { one.f_Day({first, last}); }; };
    const struct {
        const char* what;
        std::function<void(BG_EventCondition&)> set;
        bool holds;
    } cases[] = {
        {"nothing asked", [](auto&) {}, true},
        {"from its first day", days(2, 5), true},
        {"to its last", days(1, 2), true},
        {"later", days(3, 5), false},
        {"enough money", [](auto& one) { one.f_MoneyLesser(100); }, true},
        {"too poor", [](auto& one) { one.f_MoneyLesser(101); }, false},
        {"too rich", [](auto& one) { one.f_MoneyGreater(99); }, false},
        {"led by the hero", [&](auto& one) { one.f_Roles_Add(game.hero); }, true},
        {"without the mate", [&](auto& one) { one.f_Roles_Add(game.mate); }, false},
        {"with a relic", [&](auto& one) { one.f_HolyRelics_Add(&held); }, true},
        {"without one", [&](auto& one) { one.f_HolyRelics(relics); }, false},
        {"after all", [&](auto& one) { one.f_PreEvents(both); }, false},
        {"after one of them", [&](auto& one) { one.f_PreEvents2(both); }, true},
        {"after none of them", [&](auto& one) { one.f_PreEvents2({&open}); }, false},
    };
    for (const auto& one : cases) {
        BG_Events& event = Event("Asked");
        one.set(Condition(event));
        EXPECT_EQ(events.GetActivatedEvent().contains(&event), one.holds) << one.what;
        EXPECT_FALSE(events.GetActivatedEvent().contains(&done));
    }
}

TEST_F(Days, DrawEventsByTheirWeight) {
    const QList<BG_Events*> all{&Event("Rare", EventPriority::Normal, 1), &Event("Never", EventPriority::Normal, 0),
                                &Event("Usual", EventPriority::Normal, 3)};
    std::map<const BG_Events*, int> drawn;
    for (int i = 0; i < 4000; ++i) ++drawn[events.GetRandomEvent(all)];
    EXPECT_NEAR(drawn[all[0]], 1000, 150);
    EXPECT_EQ(drawn[all[1]], 0);
}

}  // namespace Tessaryn::Oathvane::Game
