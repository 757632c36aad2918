#include <QRegularExpression>
#include <algorithm>
#include <functional>

#include "engine/talk/core/TalkScripts.h"
#include "tables/BG_Condition.h"
#include "tables/BG_EventCondition.h"
#include "tables/BG_EventEffect.h"
#include "tables/BG_Events.h"
#include "tables/BG_OptionalAward.h"
#include "tables/BG_PreStoryList.h"
#include "tables/BG_Quest.h"
#include "tables/BG_RandomEvent.h"
#include "tables/BG_RandomEventLocalization.h"
#include "tables/BG_RandomEventStory.h"
#include "tables/BG_RoleLocalzation.h"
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

/// Titles by which the camp starts its talks.
const QStringList talksOfTheCamp = {"Doctor_welcome",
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

template <class Row>
Row* RowOf(const QString& id) {
    const auto known = BGId::FromText(id);
    return known ? Row::GetEntity(*known) : nullptr;
}

bool IsStory(const Conversation& talk) {
    return BG_Story::FindEntity([&](const BG_Story& story) { return story.f_Conversation() == talk.title; });
}
bool IsEvent(const Conversation& talk) {
    return BG_Events::FindEntity([&](const BG_Events& event) { return event.f_Conversation() == talk.title; });
}

/// Calls `check(talk, tell)` for every conversation; what it tells stands where that was written.
template <class Check>
void EachTalk(Findings& wrong, Check&& check) {
    for (const Conversation& talk : wrong.talks.Talks().Conversations())
        check(talk, [&](const QString& what) { wrong.At(wrong.talks.WhereIs(talk.title), talk.title + ": " + what); });
}

// C76
void EventsCanBeMet(Findings& wrong) {
    for (const BG_Events* event : BG_Events::FindEntities()) {
        const auto needs = event->f_EventCondition();
        if (needs.size() > 1) wrong(*event, "must say only once when it can be met");
        for (const BG_EventCondition* need : needs) {
            const Vector2 days = need->f_Day();
            if (days.x < 1 || days.y < days.x) wrong(*event, "must have days from 1 on, the first one first");
            const int least = need->f_MoneyLesser(), most = need->f_MoneyGreater();
            if (least != -1 && most != -1 && least > most) wrong(*event, "asks for more money than it allows");
        }
    }
}

// C78
void AnswersDoOneThing(Findings& wrong) {
    for (const BG_RandomEvent* answer : BG_RandomEvent::FindEntities()) {
        const auto needs = answer->f_Condition();
        const auto effects = answer->f_EventEffect();
        if (needs.size() > 1 || effects.size() > 1) wrong(*answer, "must need one thing at most, and do one");
        for (const BG_Condition* need : needs)
            if ((need->f_NeedMoney() != 0) + (need->f_NeedRolesNumber() != 0) + !need->f_NeedRoles().isEmpty() +
                    !need->f_NeedSkills().isEmpty() >
                1)
                wrong(*answer, "must ask for one thing at most");
        for (const BG_EventEffect* effect : effects) {
            if (effect->f_EffectTarget() != EffectTarget::MainRoleOnly &&
                effect->f_EffectTarget() != EffectTarget::Team)
                wrong(*answer, "must concern the leader (MainRoleOnly) or all (Team)");
            if (effect->f_BattleStage() && !(effect->f_MatePool().isEmpty() && effect->f_HolyRelicPool().isEmpty()))
                wrong(*answer, "leads to a fight: nobody could make room for a companion or relic before it");
            const int asked = needs.isEmpty() ? 0 : needs.first()->f_NeedMoney();
            if (asked + effect->f_MoneyValue() < 0) wrong(*answer, "takes silver that it doesn't ask for");
        }
        if (answer->f_EffectDesc() && effects.isEmpty()) wrong(*answer, "tells of something that it doesn't do");
    }
}

/// Nobody may be stuck by the road, nor be surprised by what he has chosen.
void AnswersAreFair(Findings& wrong) {
    for (const BG_RandomEvent* answer : BG_RandomEvent::FindEntities())
        if (!answer->f_EffectDesc() && !answer->f_EventEffect().isEmpty())
            wrong(*answer, "does something that it doesn't tell");
    EachTalk(wrong, [](const Conversation& talk, auto&& tell) {
        const auto isOpenToAll = [](const TalkEntry& entry) {
            const auto* answer = RowOf<BG_RandomEvent>(entry.answer);
            if (!answer || !answer->f_Condition().isEmpty()) return false;
            const auto effects = answer->f_EventEffect();
            return std::none_of(effects.begin(), effects.end(), [](const BG_EventEffect* effect) {
                return effect->f_HealthyAdd() < 0 || effect->f_HealthyPercentage() < 0 || effect->f_BattleStage();
            });
        };
        if (IsEvent(talk) && std::none_of(talk.entries.begin(), talk.entries.end(), isOpenToAll))
            tell("needs an answer that anybody can choose, with a single hit point left");
    });
}

// C80
void StoriesCanBeTold(Findings& wrong) {
    for (const BG_Story* story : BG_Story::FindEntities()) {
        if (!story->f_TriggerMainRole()) wrong(*story, "must be told to a hero");
        QSet<int> moments;
        for (const BG_StoryMovie* movie : story->f_StoryMovie()) {
            if (moments.contains(int(movie->f_MovieTimePoint()))) wrong(*story, "must have one cut-scene at a time");
            moments.insert(int(movie->f_MovieTimePoint()));
        }
        for (const BG_PreStoryList* list : story->f_PreStoryList())
            if (list->f_PreStory().isEmpty()) wrong(*story, "must name the stories that come before");
    }
}

// C81
void StoriesComeInOrder(Findings& wrong) {
    const auto canMeet = [](const BG_Story& a, const BG_Story& b) {
        return a.f_TriggerMainRole() == b.f_TriggerMainRole() && a.f_IsTeaching() == b.f_IsTeaching() &&
               a.f_StoryIndex() == b.f_StoryIndex();
    };
    const auto check = [&](const QList<BG_Story*>& stories) {
        for (qsizetype i = 0; i < stories.size(); ++i)
            for (qsizetype j = 0; j < i; ++j)
                if (canMeet(*stories[i], *stories[j]))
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

// C82
void LessonsHaveTheirDays(Findings& wrong) {
    constexpr int lastDay = 4;
    for (const BG_Story* story : BG_Story::FindEntities())
        if (story->f_IsTeaching() && story->f_TriggerDay() > lastDay)
            wrong(*story, QString("teaches, so it needs a day from 1 to %1").arg(lastDay));
}

// C83
void FlightsHaveAMap(Findings& wrong) {
    QSet<const BG_Story*> inBattle, overTheMap;
    for (const BG_Quest* quest : BG_Quest::FindEntities()) {
        for (const BG_Story* story : quest->f_ChooseQuestStory()) overTheMap.insert(story);
        for (const BG_Story* story : quest->f_StartBattleStory() + quest->f_EndBattleStory()) inBattle.insert(story);
    }
    for (const BG_Story* story : BG_Story::FindEntities()) {
        if (!story->f_MoveToCity()) continue;
        const bool isOfDay = story->f_TriggerDay() > 0 && story->f_TriggerPoint() == StoryTriggerPoint::InMap;
        if (inBattle.contains(story) || !(isOfDay || overTheMap.contains(story)))
            wrong(*story, "flies over the map, so it must play there");
        if (!story->f_MoveOverAlert()) wrong(*story, "must say something on arrival");
    }
}

// C84
void AwardsCanBeGiven(Findings& wrong) {
    constexpr int cardsShown = 3;
    for (const BG_StoryAward* award : BG_StoryAward::FindEntities()) {
        if (award->f_Skills().size() > cardsShown) wrong(*award, QString("must give %1 cards at most").arg(cardsShown));
        if (award->f_CampForceAdd() != 0 && award->f_Camp() == Camp::Null)
            wrong(*award, "must give its force to a crown");
        // Relics that the run has had, and whoever is a mate already, are left out.
        if (!award->f_MoneyAdd() && !award->f_HpAdd() && award->f_Skills().isEmpty() && !award->f_CampForceAdd())
            wrong(*award, "must also give what the run can't have had");
    }
    for (const BG_OptionalAward* choice : BG_OptionalAward::FindEntities()) {
        if (choice->f_AwardNum() < 1) wrong(*choice, "must offer something");
        if (choice->f_SkillPool().isEmpty()) wrong(*choice, "needs cards to fall back on");
        if ((choice->f_RoleProbability() && choice->f_RolePool().isEmpty()) ||
            (choice->f_HolyRelicProbability() && choice->f_HolyRelicPool().isEmpty()))
            wrong(*choice, "needs something of each kind that it may draw");
    }
}

// C85. Two of one title are refused while they are read.
void TalksAreThere(Findings& wrong) {
    const TalkBook& book = wrong.talks.Talks();
    const auto check = [&](const Row& row, const QString& title) {
        if (!book.Find(title)) wrong(row, QString("there is no talk \"%1\"").arg(title));
    };
    for (const BG_Story* story : BG_Story::FindEntities()) check(*story, story->f_Conversation());
    for (const BG_Events* event : BG_Events::FindEntities()) check(*event, event->f_Conversation());
    for (const QString& title : talksOfTheCamp)
        if (!book.Find(title)) wrong(QString("the camp needs the talk \"%1\"").arg(title));
}

// C86
void TalksSaySomething(Findings& wrong) {
    EachTalk(wrong, [](const Conversation& talk, auto&& tell) {
        if (talk.entries.empty()) return tell("is gone on in, and never told");
        if (talk.entries.size() < 2) return tell("must have something to say");
        std::vector<bool> isReached(talk.entries.size());
        for (const TalkEntry& entry : talk.entries)
            for (const TalkLink& link : entry.links)
                if (link.conversation == talk.number) isReached[link.entry] = true;
        for (std::size_t entry = 1; entry < isReached.size(); ++entry)
            if (!isReached[entry]) tell("holds a line that nobody gets to");
    });
}

// C87
void TalksHoldTheRightTexts(Findings& wrong) {
    const TalkBook& book = wrong.talks.Talks();
    for (const TalkActor& actor : book.Actors())
        if (!RowOf<BG_RoleLocalzation>(actor.fields["Description"])) wrong(actor.name + " speaks and has no name");
    EachTalk(wrong, [&](const Conversation& talk, auto&& tell) {
        const bool isEvent = IsEvent(talk);
        for (const TalkEntry& entry : talk.entries) {
            const TalkActor* speaker = book.Actor(entry.speaker);
            const bool isOfEvent = isEvent && speaker && !speaker->isPlayer;
            // Others may be written out.
            const bool isText = isOfEvent ? RowOf<BG_RandomEventStory>(entry.text) != nullptr
                                          : !BGId::FromText(entry.text) || RowOf<BG_TalkLanguage>(entry.text);
            const bool isAnswer = isEvent ? RowOf<BG_RandomEvent>(entry.answer) != nullptr
                                          : RowOf<BG_TalkLanguage>(entry.answer) != nullptr;
            if (!entry.text.isEmpty() && !isText) tell(QString("line %1 has no text").arg(entry.id));
            if (!entry.answer.isEmpty() && !isAnswer) tell(QString("answer %1 has no text").arg(entry.id));
        }
    });
}

// C88
void SpeakersHaveAPlace(Findings& wrong) {
    EachTalk(wrong, [](const Conversation& talk, auto&& tell) {
        for (const TalkEntry& entry : talk.entries) {
            for (const char* field : {"PanelPosition", "ConversationPostion"}) {
                bool isNumber = false;
                const int seat = entry.Field(field, "-1").toInt(&isNumber);
                if (!isNumber || seat < -1 || seat > 2) tell(QString("%1 must be -1 to 2").arg(field));
            }
            if (const QString loops = entry.Field("AnimationIsLoop", "False"); loops != u"True" && loops != u"False")
                tell("AnimationIsLoop must be True or False");
        }
    });
}

/// Every argument that a script gives to this function.
QStringList ArgumentsOf(const QString& script, const QString& function) {
    const QRegularExpression call(function + QStringLiteral(R"re(\("([^"]*)"\))re"));
    QStringList arguments;
    for (auto it = call.globalMatch(script); it.hasNext();) arguments += it.next().captured(1);
    return arguments;
}

// C89
void ScriptsCanRun(Findings& wrong) {
    static const QRegularExpression call(QStringLiteral(R"(\b([A-Z]\w*)\()"));
    TalkScripts scripts;
    EachTalk(wrong, [&](const Conversation& talk, auto&& tell) {
        const auto check = [&](const QString& code, bool isCondition) {
            if (const QString mistake = scripts.MistakeIn(code, isCondition); !mistake.isEmpty()) tell(mistake);
            for (auto it = call.globalMatch(code); it.hasNext();)
                if (const QString name = it.next().captured(1); !scriptFunctions.contains(name))
                    tell(QString("nobody knows %1()%2").arg(name, DidYouMean(name, scriptFunctions)));
        };
        const bool isStory = IsStory(talk);
        for (const TalkEntry& entry : talk.entries) {
            check(entry.script, false);
            for (const TalkLink& link : entry.links)
                if (!link.condition.isEmpty()) check(link.condition, true);
            const QStringList awards = ArgumentsOf(entry.script, "AddStoryAward");
            const QStringList choices = ArgumentsOf(entry.script, "AddOptionalAward");
            if (!isStory && !(awards + choices).isEmpty()) tell("is no story, so it gives no awards");
            for (const QString& award : awards)
                if (!RowOf<BG_StoryAward>(award)) tell("gives an award that isn't there");
            for (const QString& choice : choices)
                if (!RowOf<BG_OptionalAward>(choice)) tell("offers a choice that isn't there");
            for (const char* function : {"AddVisitedNPC", "RemoveVisitedNPC", "RemoveStoryMate"})
                for (const QString& role : ArgumentsOf(entry.script, function))
                    if (!RowOf<BG_Role>(role)) tell(QString("calls %1 for nobody").arg(function));
        }
    });
}

// C90
void TalksOfTheCampClose(Findings& wrong) {
    const auto sets = [](const TalkEntry& entry, const char* value) {
        return entry.script.contains(QString("Variable.IsLastResponse = %1").arg(value));
    };
    EachTalk(wrong, [&](const Conversation& talk, auto&& tell) {
        if (!talksOfTheCamp.contains(talk.title) || talk.entries.empty()) return;
        if (!sets(talk.entries.front(), "false")) tell("must say at its start that this isn't its last line");
        for (const TalkEntry& entry : talk.entries)
            if (sets(entry, "true") != entry.links.empty()) tell("must close with its last line, and only with that");
    });
}

// C91. Whoever runs ahead gives up there.
void NobodyTalksForEver(Findings& wrong) {
    constexpr int tooLong = 100;
    const TalkBook& book = wrong.talks.Talks();
    QHash<const TalkEntry*, int> lengths;
    const std::function<int(const TalkEntry&)> lengthFrom = [&](const TalkEntry& entry) {
        if (const auto known = lengths.find(&entry); known != lengths.end()) return *known;
        lengths[&entry] = tooLong;  // whoever comes back here goes round in circles
        int longest = 0;
        for (const TalkLink& link : entry.links)
            if (const TalkEntry* next = book.Find(link); next && !next->isMenu)
                longest = std::max(longest, lengthFrom(*next));
        return lengths[&entry] = std::min(tooLong, 1 + longest);
    };
    EachTalk(wrong, [&](const Conversation& talk, auto&& tell) {
        if (std::any_of(talk.entries.begin(), talk.entries.end(),
                        [&](const TalkEntry& entry) { return lengthFrom(entry) >= tooLong; }))
            tell(QString("asks for an answer before %1 lines are over").arg(tooLong));
    });
}

// C92
void EventsAlwaysAsk(Findings& wrong) {
    EachTalk(wrong, [](const Conversation& talk, auto&& tell) {
        if (!IsEvent(talk)) return;
        for (const TalkEntry& entry : talk.entries)
            if (!entry.answer.isEmpty() && !entry.isMenu)
                tell("must be answered by a press, also when there is one answer");
    });
}

/// The boards grow with what is said, but the screen doesn't.
void EventsFitTheirBoards(Findings& wrong) {
    constexpr int longestLine = 220, longestAnswer = 34;
    for (const BG_RandomEventStory* line : BG_RandomEventStory::FindEntities())
        if (line->f_RandomEventDesc() && line->f_RandomEventDesc()->f_EN().size() > longestLine)
            wrong(*line, QString("is %1 letters long in English, and %2 fit")
                             .arg(line->f_RandomEventDesc()->f_EN().size())
                             .arg(longestLine));
    for (const BG_RandomEvent* answer : BG_RandomEvent::FindEntities())
        if (answer->f_ConditionDesc() && answer->f_ConditionDesc()->f_EN().size() > longestAnswer)
            wrong(*answer, QString("is longer than the %1 letters of an answer").arg(longestAnswer));
}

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
    {0, AnswersAreFair},          {0, EventsFitTheirBoards}, {0, TheFirstEventIsTaught}, {76, EventsCanBeMet},
    {78, AnswersDoOneThing},      {80, StoriesCanBeTold},    {81, StoriesComeInOrder},   {82, LessonsHaveTheirDays},
    {83, FlightsHaveAMap},        {84, AwardsCanBeGiven},    {85, TalksAreThere},        {86, TalksSaySomething},
    {87, TalksHoldTheRightTexts}, {88, SpeakersHaveAPlace},  {89, ScriptsCanRun},        {90, TalksOfTheCampClose},
    {91, NobodyTalksForEver},     {92, EventsAlwaysAsk},
};

}  // namespace Tessaryn::Oathvane::Baking
