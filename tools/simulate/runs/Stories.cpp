#include <QRegularExpression>
#include <algorithm>

#include "battle/rules/rewards/BattleRewards.h"
#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/days/StoryRules.h"
#include "run/events/RelicEvents.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_Mates.h"
#include "tables/BG_StoryAward.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

using namespace Project::Services;
namespace Run = Battlefield::Run;

namespace {

/// Gives the run what stories give, as far as there is room.
class Giver {
public:
    explicit Giver(Battlefield::BattleRunner& battles) : battles(battles) {}

    void Give(const BG_StoryAward& award) const {
        BG_BasicData& data = Run::BasicData();
        data.f_Money(data.f_Money() + award.f_MoneyAdd());
        if (award.f_HpAdd()) {
            data.f_CurHp(std::min(data.f_MaxHp(), data.f_CurHp() + award.f_HpAdd()));
            for (BG_Mates* mate : Run::Player().f_Mates())
                mate->f_CurHP(std::min(mate->f_MaxHp(), mate->f_CurHP() + award.f_HpAdd()));
        }
        for (BG_Role* mate : {award.f_Mate(), award.f_StoryMate()})
            if (mate) Take(*mate);
        if (award.f_HolyRelic()) Take(*award.f_HolyRelic());
        for (BG_Skill* card : award.f_Skills()) battles.Get<ItemService>().GetSkillItem(*card);
        if (award.f_CampForceAdd())
            Battlefield::Services::BattleRewards::GetForce(award.f_Camp(), award.f_CampForceAdd());
    }
    /// The first of what would help most.
    void Choose(const QList<OptionalAward>& drawn) const {
        for (const OptionalAward& one : drawn)
            if (BG_Role* mate = one.As<BG_Role>(); mate && Take(*mate)) return;
        for (const OptionalAward& one : drawn)
            if (BG_HolyRelic* relic = one.As<BG_HolyRelic>(); relic && Take(*relic)) return;
        for (const OptionalAward& one : drawn)
            if (BG_Skill* card = one.As<BG_Skill>()) {
                battles.Get<ItemService>().GetSkillItem(*card);
                return;
            }
    }

private:
    bool Take(BG_Role& role) const {
        return !Run::IsMate(&role) && !Run::IsTeamFull() && battles.Get<ItemService>().GetMateItem(role);
    }
    bool Take(BG_HolyRelic& relic) const {
        if (Run::IsRelicStripFull() || Run::Player().f_GainedHolyRelic().contains(&relic)) return false;
        battles.Get<EventBus>().Publish(Project::Events::GetHolyRelicEvent{&relic});
        return true;
    }

    Battlefield::BattleRunner& battles;
};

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
    const Giver giver(day.battles);
    for (BG_Story* story : stories.GetStory(moment)) {
        stories.Over(story);
        const Conversation* talk = day.talks.Find(story->f_Conversation());
        if (!talk) continue;
        const QString scripts = Listen(*talk, day.talks).join(u'\n');
        if (scripts.contains(u"ChooseEngland")) Run::Stage().f_ChooseCamp(Camp::England);
        if (scripts.contains(u"ChooseFranch")) Run::Stage().f_ChooseCamp(Camp::France);
        for (auto found = award.globalMatch(scripts); found.hasNext();) {
            const auto match = found.next();
            const auto id = BGId::FromText(match.captured(2));
            if (!id) continue;
            if (const BG_StoryAward* row = BG_StoryAward::GetEntity(*id)) giver.Give(*row);
            if (const BG_OptionalAward* row = BG_OptionalAward::GetEntity(*id))
                giver.Choose(stories.GetOptionalResult(*row));
        }
    }
    day.purse.Book("stories");
}

void HearStoriesOfDay(Day& day) {
    HearStories(day, StoryTriggerPoint::InMap);
    HearStories(day, StoryTriggerPoint::InCamp);
}

}  // namespace Tessaryn::Oathvane::Game::Runs
