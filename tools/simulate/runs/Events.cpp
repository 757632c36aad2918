#include <algorithm>

#include "run/Run.h"
#include "run/days/GameDataService.h"
#include "run/days/RandomEventDisposeService.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_Mates.h"
#include "tables/BG_RandomEvent.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

using World::Services::RandomEventDisposeService;
namespace Run = Battlefield::Run;

namespace {

constexpr float fit = 0.85F;  // who is in better health looks for a fight

void LookAtMap(Day& day) {
    Run::Stage().f_MapRefreshCompleted(false);
    day.offered = day.battles.Get<Project::Services::GameDataService>().GetQuestInfo();
    if (!day.offered || day.offered->QuestInfo.isEmpty()) throw Fault(QStringLiteral("the day has no quest"));
    Run::Stage().f_MapRefreshCompleted(true);
}

/// What can be answered: the talk names the rows.
QList<BG_RandomEvent*> AnswersTo(const BG_Events& event, const TalkBook& talks) {
    QList<BG_RandomEvent*> answers;
    const Conversation* talk = talks.Find(event.f_Conversation());
    if (!talk) throw Fault(QStringLiteral("there is no talk ") + event.f_Conversation());
    for (const TalkEntry& entry : talk->entries)
        for (const QString& text : {entry.answer, entry.text})
            if (const auto id = BGId::FromText(text))
                if (BG_RandomEvent* answer = BG_RandomEvent::GetEntity(*id); answer && !answers.contains(answer))
                    answers += answer;
    return answers;
}

/// What hit points, for good and ill, are worth to one of the team.
float WorthOfHealing(const BG_EventEffect& effect, int hp, int most) {
    const int change = effect.f_HealthyAdd() ? effect.f_HealthyAdd() : hp * effect.f_HealthyPercentage() / 100;
    return float(std::min(change, most - hp));
}

/// How good an answer sounds, counted in hit points.
float Worth(const BG_RandomEvent& answer) {
    if (answer.f_EventEffect().isEmpty()) return 0;
    const BG_EventEffect& effect = *answer.f_EventEffect().first();
    const BG_BasicData& data = Run::BasicData();
    const auto mates = Run::Player().f_Mates();
    float worth = WorthOfHealing(effect, data.f_CurHp(), data.f_MaxHp());
    if (data.f_CurHp() + worth < 0.4F * float(data.f_MaxHp())) worth -= 30;  // too near to death
    if (effect.f_EffectTarget() == EffectTarget::Team)
        for (const BG_Mates* mate : mates) worth += 0.5F * WorthOfHealing(effect, mate->f_CurHP(), mate->f_MaxHp());
    worth += 2 * float(effect.f_HealthyLimitAdd());
    worth += 0.12F * float(effect.f_MoneyValue() + data.f_Money() * effect.f_MoneyPercentage() / 100);
    if (!effect.f_HolyRelicPool().isEmpty() && !Run::IsRelicStripFull()) worth += 14;
    if (!effect.f_MatePool().isEmpty() && !Run::IsTeamFull()) worth += 16;
    if (!effect.f_SkillPool().isEmpty()) worth += 4;
    if (effect.f_BattleStage()) worth += float(data.f_CurHp()) > fit * float(data.f_MaxHp()) ? 8 : -40;
    return worth;
}

}  // namespace

void MeetEvents(Day& day) {
    LookAtMap(day);
    // Whoever has been answered ends the waiting of all others.
    if (day.offered->EventInfo.isEmpty() || Run::Stage().f_RandomEventCompleted()) return;
    BG_Events& event = *day.offered->EventInfo.first().Events;
    day.likeness.Meet(event);
    RandomEventDisposeService rules(day.battles.Get<EventBus>(), day.battles.Get<Project::Services::ItemService>());
    QList<BG_RandomEvent*> answers = AnswersTo(event, day.talks);
    erase_if(answers, [&](const BG_RandomEvent* answer) {
        return !answer->f_Condition().isEmpty() && !rules.CheakCondition(*answer->f_Condition().first());
    });
    if (answers.isEmpty()) throw Fault(QStringLiteral("nothing can be answered to ") + event.f_name());
    const BG_RandomEvent& answer =
        **std::max_element(answers.begin(), answers.end(), [](auto* a, auto* b) { return Worth(*a) < Worth(*b); });
    rules.DisposeEffect(answer.f_EventEffect());
    day.purse.Book("people by the road");
    RandomEventDisposeService::SaveEvents(event);
    Project::Services::StatisticsService::RecordAccomplishEvent();
    if (!rules.RandomEventFinishBeforeCallback) return;
    rules.RandomEventFinishBeforeCallback();
    FightBattle(day);
    TakeRewards(day);
    if (!day.IsOver()) LookAtMap(day);
}

}  // namespace Tessaryn::Oathvane::Game::Runs
