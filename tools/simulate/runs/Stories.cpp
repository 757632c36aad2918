#include <QRegularExpression>

#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/days/StoryGifts.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

using namespace Project::Services;
using Project::Events::AwardInfo;
using Project::Events::AwardType;
namespace Run = Battlefield::Run;

namespace {

/// As far as there is room. Of several, the first of what would help most.
void Take(const AwardInfo& gift, StoryGifts& gifts) {
    if (gift.type != AwardType::OptionalChoose) {
        gifts.Grant(gift);
        return;
    }
    for (const auto best : {OptionalAwardType::Role, OptionalAwardType::HolyRelic, OptionalAwardType::Skill})
        for (const OptionalAward& one : gift.choices)
            if (one.type() == best && gifts.Grant(StoryGifts::Of(one))) return;
}

/// Listens to the end, and answers whatever comes to mind. Gives the scripts on the way.
QStringList Listen(const Conversation& talk, const TalkBook& talks) {
    constexpr int longest = 300;
    QStringList scripts;
    const TalkEntry* entry = talk.entries.empty() ? nullptr : &talk.entries.front();
    for (int said = 0; entry && said < longest; ++said) {
        scripts += entry->script;
        std::vector<TalkLink> open;
        for (const TalkLink& link : entry->links)
            if (link.condition.isEmpty()) open.push_back(link);
        if (open.empty()) break;
        entry = talks.Find(open[std::size_t(GeneralRandom().Range(0, int(open.size())))]);
    }
    return scripts;
}

}  // namespace

void HearStories(Day& day, StoryTriggerPoint moment) {
    static const QRegularExpression award(QStringLiteral("Add(Story|Optional)Award\\(\"([^\"]+)\"\\)"));
    StoryRules stories;
    for (BG_Story* story : stories.GetStory(moment)) {
        stories.Over(story);
        const Conversation* talk = day.talks.Find(story->f_Conversation());
        if (!talk) continue;
        const QString scripts = Listen(*talk, day.talks).join(u'\n');
        if (scripts.contains(u"ChooseEngland")) Run::Stage().f_ChooseCamp(Camp::England);
        if (scripts.contains(u"ChooseFranch")) Run::Stage().f_ChooseCamp(Camp::France);
        QString given, choice;
        for (const auto& named : award.globalMatch(scripts))
            (named.captured(1) == u"Story" ? given : choice) = named.captured(2);
        for (const AwardInfo& gift : StoryGifts::Of(given, choice)) Take(gift, day.battles.Get<StoryGifts>());
    }
    day.purse.Book("stories");
}

void HearStoriesOfDay(Day& day) {
    HearStories(day, StoryTriggerPoint::InMap);
    HearStories(day, StoryTriggerPoint::InCamp);
}

}  // namespace Tessaryn::Oathvane::Game::Runs
