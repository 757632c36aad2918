#include <QRegularExpression>
#include <algorithm>

#include "engine/talk/core/TalkScripts.h"
#include "tables/BG_Condition.h"
#include "tables/BG_EventCondition.h"
#include "tables/BG_EventEffect.h"
#include "tables/BG_Events.h"
#include "tables/BG_Map.h"
#include "tables/BG_OptionalAward.h"
#include "tables/BG_PreStoryList.h"
#include "tables/BG_Quest.h"
#include "tables/BG_RandomEvent.h"
#include "tables/BG_RandomEventLocalization.h"
#include "tables/BG_RandomEventStory.h"
#include "tables/BG_Story.h"
#include "tables/BG_StoryAddressLocalzation.h"
#include "tables/BG_StoryAward.h"
#include "tables/BG_StoryMovie.h"
#include "tables/BG_TalkLanguage.h"
#include "tools/bake/rules/Rules.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

const QStringList scriptFunctions = {"BeCloseToEngland", "BeCloseToFrance",    "EnglandEqualFrance", "GetEnglandForce",
                                     "GetFranceForce",   "EliteChooseEngland", "EliteChooseFranch",  "ChooseEngland",
                                     "ChooseFranch",     "CampReturnNull",     "AddStoryAward",      "AddOptionalAward",
                                     "AddVisitedNPC",    "RemoveVisitedNPC",   "RemoveStoryMate",    "GetRandom"};

constexpr int longestLine = 220;
constexpr int longestAnswer = 34;

// C76
void EventsCanBeMet(Findings& wrong) {
    for (const BG_Events* event : BG_Events::FindEntities()) {
        const auto needs = event->f_EventCondition();
        if (needs.size() != 1) {
            wrong(*event, "says its days once");
            continue;
        }
        const Vector2 days = needs.first()->f_Day();
        if (days.x < 1 || days.y < days.x) wrong(*event, "has days from 1 on, the first one first");
        if (event->f_Weight() < 1) wrong(*event, "has a weight");
        for (const BG_Map* place : event->f_Maps())
            if (place->f_BuildingType() == BuildingType::Camp || place->f_BuildingType() == BuildingType::Store ||
                place->f_BuildingType() == BuildingType::Bar)
                wrong(*event, place->f_name() + " holds no events");
    }
}

bool IsOpenToAll(const BG_RandomEvent& answer) {
    return answer.f_Condition().isEmpty();
}

// C78
void AnswersAreFair(Findings& wrong) {
    for (const BG_RandomEvent* answer : BG_RandomEvent::FindEntities()) {
        for (const BG_Condition* need : answer->f_Condition()) {
            const int asked = (need->f_NeedMoney() != 0) + (need->f_NeedRolesNumber() != 0) +
                              !need->f_NeedRoles().isEmpty() + !need->f_NeedSkills().isEmpty();
            if (asked > 1) wrong(*answer, "asks for one thing at most");
        }
        if (answer->f_EffectDesc() && answer->f_EventEffect().isEmpty())
            wrong(*answer, "tells of something that it doesn't do");
        if (!answer->f_EffectDesc() && !answer->f_EventEffect().isEmpty())
            wrong(*answer, "does something that it doesn't tell");
    }
    for (const Conversation& talk : wrong.talks.Talks().Conversations()) {
        if (!BG_Events::FindEntity([&](const BG_Events& event) { return event.f_Conversation() == talk.title; }))
            continue;
        const bool isFair = std::any_of(talk.entries.begin(), talk.entries.end(), [](const TalkEntry& entry) {
            const auto id = BGId::FromText(entry.answer);
            const BG_RandomEvent* answer = id ? BG_RandomEvent::GetEntity(*id) : nullptr;
            return answer && IsOpenToAll(*answer);
        });
        if (!isFair) wrong.At(wrong.talks.WhereIs(talk.title), talk.title + ": has an answer that anybody can choose");
    }
}

// C80
void PreludesNameStories(Findings& wrong) {
    for (const BG_PreStoryList* list : BG_PreStoryList::FindEntities())
        if (list->f_PreStory().isEmpty()) wrong(*list, "names the stories that come before");
}

// C81
void StoriesAreTold(Findings& wrong) {
    for (const BG_Story* story : BG_Story::FindEntities()) {
        const Conversation* talk = wrong.talks.Talks().Find(story->f_Conversation());
        if (!talk || talk->entries.size() < 2) wrong(*story, "has something to say");
        if (!story->f_TriggerMainRole()) wrong(*story, "is told to a hero");
    }
}

bool CanMeet(const BG_Story& a, const BG_Story& b) {
    return a.f_TriggerMainRole() == b.f_TriggerMainRole() && a.f_IsTeaching() == b.f_IsTeaching() &&
           a.f_StoryIndex() == b.f_StoryIndex();
}

// C82
void StoriesComeInOrder(Findings& wrong) {
    const auto check = [&](const QList<BG_Story*>& stories) {
        for (qsizetype i = 0; i < stories.size(); ++i)
            for (qsizetype j = 0; j < i; ++j)
                if (CanMeet(*stories[i], *stories[j]))
                    wrong(*stories[i], "meets " + stories[j]->f_name() + ", which has the same index");
    };
    QMap<std::pair<int, int>, QList<BG_Story*>> byDay;
    for (BG_Story* story : BG_Story::FindEntities())
        if (story->f_TriggerDay() > 0) byDay[{story->f_TriggerDay(), int(story->f_TriggerPoint())}] += story;
    for (const auto& stories : byDay) check(stories);
    for (const BG_Quest* quest : BG_Quest::FindEntities()) {
        check(quest->f_ChooseQuestStory());
        check(quest->f_StartBattleStory());
        check(quest->f_EndBattleStory());
    }
}

// C83
void FlightsHaveAMap(Findings& wrong) {
    for (const BG_Story* story : BG_Story::FindEntities()) {
        if (!story->f_MoveToCity()) continue;
        if (story->f_TriggerDay() == 0 || story->f_TriggerPoint() != StoryTriggerPoint::InMap)
            wrong(*story, "flies over the map, so it plays there");
        if (!story->f_MoveOverAlert()) wrong(*story, "says something on arrival");
    }
}

/// Every argument that a script gives to this function.
QStringList ArgumentsOf(const QString& script, const QString& function) {
    const QRegularExpression call(function + QStringLiteral(R"re(\("([^"]*)"\))re"));
    QStringList arguments;
    for (auto it = call.globalMatch(script); it.hasNext();) arguments += it.next().captured(1);
    return arguments;
}

template <class Row>
bool IsRow(const QString& id) {
    const auto known = BGId::FromText(id);
    return known && Row::GetEntity(*known);
}

// C84, C85
void ScriptsCanRun(Findings& wrong) {
    static const QRegularExpression call(QStringLiteral(R"(\b([A-Z]\w*)\()"));
    TalkScripts scripts;
    for (const Conversation& talk : wrong.talks.Talks().Conversations()) {
        const auto tell = [&](const QString& what) {
            wrong.At(wrong.talks.WhereIs(talk.title), talk.title + ": " + what);
        };
        const auto check = [&](const QString& code, bool isCondition) {
            if (const QString mistake = scripts.MistakeIn(code, isCondition); !mistake.isEmpty()) tell(mistake);
            for (auto it = call.globalMatch(code); it.hasNext();)
                if (const QString name = it.next().captured(1); !scriptFunctions.contains(name))
                    tell(QString("nobody knows %1()%2").arg(name, DidYouMean(name, scriptFunctions)));
        };
        for (const TalkEntry& entry : talk.entries) {
            check(entry.script, false);
            for (const TalkLink& link : entry.links)
                if (!link.condition.isEmpty()) check(link.condition, true);
            for (const QString& award : ArgumentsOf(entry.script, "AddStoryAward"))
                if (!IsRow<BG_StoryAward>(award)) tell("gives an award that isn't there");
            for (const QString& award : ArgumentsOf(entry.script, "AddOptionalAward"))
                if (!IsRow<BG_OptionalAward>(award)) tell("offers a choice that isn't there");
            for (const char* function : {"AddVisitedNPC", "RemoveVisitedNPC", "RemoveStoryMate"})
                for (const QString& role : ArgumentsOf(entry.script, function))
                    if (!IsRow<BG_Role>(role)) tell(QString("calls %1 for nobody").arg(function));
        }
    }
}

// C86
void ChoicesHaveSomethingToChoose(Findings& wrong) {
    for (const BG_OptionalAward* choice : BG_OptionalAward::FindEntities()) {
        if (choice->f_AwardNum() < 1) wrong(*choice, "offers something");
        if (choice->f_SkillPool().isEmpty()) wrong(*choice, "has cards to fall back on");
    }
    for (const BG_StoryAward* award : BG_StoryAward::FindEntities())
        if (award->f_Skills().size() > 3) wrong(*award, "gives three cards at most");
}

// C87
void NobodyTalksForEver(Findings& wrong) {
    const TalkBook& book = wrong.talks.Talks();
    for (const Conversation& talk : book.Conversations()) {
        const auto tell = [&](const QString& what) {
            wrong.At(wrong.talks.WhereIs(talk.title), talk.title + ": " + what);
        };
        if (talk.entries.empty()) {
            tell("is gone on in, and never told");
            continue;
        }
        std::vector<int> reached(talk.entries.size());
        for (const TalkEntry& entry : talk.entries)
            for (const TalkLink& link : entry.links)
                if (link.conversation == talk.number) {
                    ++reached[link.entry];
                    if (link.entry <= entry.id) tell("comes back to what has been said");
                }
        for (std::size_t entry = 1; entry < reached.size(); ++entry)
            if (!reached[entry]) tell("holds a line that nobody gets to");
    }
}

// C89
void EventsFitTheirBoards(Findings& wrong) {
    for (const BG_RandomEventStory* line : BG_RandomEventStory::FindEntities())
        if (line->f_RandomEventDesc() && line->f_RandomEventDesc()->f_EN().size() > longestLine)
            wrong(*line, QString("is %1 letters long in English, and %2 fit")
                             .arg(line->f_RandomEventDesc()->f_EN().size())
                             .arg(longestLine));
    for (const BG_RandomEvent* answer : BG_RandomEvent::FindEntities())
        if (answer->f_ConditionDesc() && answer->f_ConditionDesc()->f_EN().size() > longestAnswer)
            wrong(*answer, QString("is longer than the %1 letters of an answer").arg(longestAnswer));
}

// C90
void TalksOfTheCampClose(Findings& wrong) {
    static const QStringList titles = {"Doctor_welcome",
                                       "Doctor_healing",
                                       "Mercenary_welcome",
                                       "Mercenary_gift",
                                       "Mercenary_employ",
                                       "Mercenary_employfinished",
                                       "Mercenary_extension",
                                       "Mercenary_extensionfinished",
                                       "Businessman_welcome",
                                       "Businessman_gift",
                                       "Businessman_buy",
                                       "Businessman_buyfinished",
                                       "Drillmaster_welcome",
                                       "Drillmaster_drill",
                                       "Drillmaster_drillfinished",
                                       "Drillmaster_forget",
                                       "Drillmaster_forgetfinished",
                                       "Clerk_welcome",
                                       "Clerk_teamadjust",
                                       "Clerk_culture",
                                       "Clerk_bye"};
    for (const QString& title : titles)
        if (!wrong.talks.Talks().Find(title)) wrong(QString("the camp needs the talk \"%1\"").arg(title));
}

// C92
void TheFirstEventIsTaught(Findings& wrong) {
    constexpr int day = 4;
    const bool isThere = BG_Events::FindEntity([](const BG_Events& event) {
        const auto needs = event.f_EventCondition();
        return event.f_Priority() == EventPriority::Essential && !needs.isEmpty() && needs.first()->f_Day().x == day &&
               needs.first()->f_Day().y == day;
    });
    if (!isThere) wrong("on day 4 somebody must wait by the road: a lesson points at him");
}

}  // namespace

const std::vector<Rule> taleRules = {
    {76, EventsCanBeMet},     {78, AnswersAreFair},       {80, PreludesNameStories}, {81, StoriesAreTold},
    {82, StoriesComeInOrder}, {83, FlightsHaveAMap},      {84, ScriptsCanRun},       {86, ChoicesHaveSomethingToChoose},
    {87, NobodyTalksForEver}, {89, EventsFitTheirBoards}, {90, TalksOfTheCampClose}, {92, TheFirstEventIsTaught},
};

}  // namespace Tessaryn::Oathvane::Baking
