#include "run/days/RandomEventDisposeService.h"

#include <cmath>

#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/chance/Choices.h"
#include "run/events/RelicEvents.h"
#include "run/events/StatusEvents.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Quest.h"
#include "tables/BG_RandomEventLocalization.h"
#include "tables/BG_RandomEventStory.h"

namespace Tessaryn::Oathvane::Game::World::Services {

namespace Run = Battlefield::Run;
using Project::Services::ContainsItem;
using Project::Services::StatisticsService;

namespace {

const BG_RandomEventStory* SayingOf(const QString& id) {
    const auto row = BGId::FromText(id);
    const BG_RandomEventStory* saying = row ? BG_RandomEventStory::GetEntity(*row) : nullptr;
    if (!saying) LogError(QStringLiteral("an event has no saying \"%1\"").arg(id));
    return saying;
}

/// For a run that has all of them already: what one is worth.
void PayInstead(int worth) {
    Run::BasicData().f_Money(Run::BasicData().f_Money() + worth);
    StatisticsService::RecordValueOnGetItem(StatisticsType::GotGold, worth);
}

}  // namespace

// ---------------------------------------------------------------- needs

bool RandomEventDisposeService::CheakCondition(const BG_Condition& condition) const {
    if (const auto skills = condition.f_NeedSkills(); !skills.isEmpty()) return CheakSkill(skills);
    if (condition.f_NeedRolesNumber()) return CheakMateNumber(condition.f_NeedRolesNumber());
    if (condition.f_NeedMoney()) return CheackMoney(condition.f_NeedMoney());
    return CheackMate(condition.f_NeedRoles());
}

bool RandomEventDisposeService::CheackMate(const QList<BG_Role*>& roles) {
    return std::all_of(roles.begin(), roles.end(), &Run::IsMate);
}
bool RandomEventDisposeService::CheackMoney(int value) {
    return Run::BasicData().f_Money() >= value;
}
bool RandomEventDisposeService::CheakMateNumber(int value) {
    return Run::Player().f_Mates().size() > value;
}
bool RandomEventDisposeService::CheakSkill(const QList<BG_Skill*>& skills) {
    return ContainsItem(Run::BasicData().f_Skill(), skills, true);
}

// ---------------------------------------------------------------- effects

void RandomEventDisposeService::DisposeEffect(const QList<BG_EventEffect*>& effects) {
    if (effects.isEmpty()) return LogInfo(QStringLiteral("没有配置处理效果"));
    Run::Stage().f_RandomEventCompleted(true);
    const BG_EventEffect& effect = *effects.first();
    if (effect.f_BattleStage()) Battle(effect);
    const bool changesHp = effect.f_HealthyAdd() || effect.f_HealthyPercentage();
    if (changesHp && !AddHealthy(effect)) {
        RandomEventFinishBeforeCallback = nullptr;
        return events.Publish(Events::DiedByTheRoad{});
    }
    if (effect.f_HealthyLimitAdd()) AddHealthyLimit(effect);
    if (const int value = effect.f_MoneyValue()) {
        MoneyEffect(effect);
        if (value >= 1) StatisticsService::RecordValueOnGetItem(StatisticsType::GotGold, value);
    }
    if (effect.f_MoneyPercentage()) MoneyPercentage(effect.f_MoneyPercentage());
    if (!effect.f_MatePool().isEmpty()) MateEfeect(effect);
    if (!effect.f_HolyRelicPool().isEmpty()) HolyRelicEffect(effect);
    if (!effect.f_SkillPool().isEmpty()) SkillEffectType(effect);
    events.Publish(Project::Events::StatusEventClass{Project::Events::StatusEvent::Update});
}

void RandomEventDisposeService::Battle(const BG_EventEffect& effect) {
    RandomEventFinishBeforeCallback = [this, quest = effect.f_BattleStage()] {
        const BG_EnemyGroup* enemies = GeneralRandom().OneOf(quest->f_EnemyGroups());
        if (!enemies) return LogError(QStringLiteral("任务没有配置敌人"));
        BG_Stage& stage = Run::Stage();
        stage.f_CurQuest(quest);
        stage.f_CurStage(enemies->Id());
        stage.f_IsEventBattle(true);
        stage.f_BattleComplete(false);
        events.Publish(Events::EventBattle{});
    };
}

bool RandomEventDisposeService::AddHealthy(const BG_EventEffect& effect) {
    const auto change = [&effect](int current) {
        if (effect.f_HealthyAdd()) return effect.f_HealthyAdd();
        return int(std::ceil(float(current * effect.f_HealthyPercentage()) / 100));
    };
    BG_BasicData& leader = Run::BasicData();
    const EffectTarget target = effect.f_EffectTarget();
    if (target == EffectTarget::MainRoleOnly || target == EffectTarget::Team)
        leader.f_CurHp(Run::HitPointsAfter(change(leader.f_CurHp()), leader.f_CurHp(), leader.f_MaxHp()));
    if (target == EffectTarget::Team)
        for (BG_Mates* mate : Run::Player().f_Mates())
            mate->f_CurHP(std::max(0, Run::HitPointsAfter(change(mate->f_CurHP()), mate->f_CurHP(), mate->f_MaxHp())));
    return leader.f_CurHp() > 0;
}

void RandomEventDisposeService::AddHealthyLimit(const BG_EventEffect& effect) {
    const int amount = effect.f_HealthyLimitAdd();
    const EffectTarget target = effect.f_EffectTarget();
    if (target != EffectTarget::MainRoleOnly && target != EffectTarget::Team) return;
    BG_BasicData& leader = Run::BasicData();
    leader.f_MaxHp(std::max(1, leader.f_MaxHp() + amount));
    leader.f_CurHp(std::max(1, leader.f_CurHp() + amount));
    if (target != EffectTarget::Team) return;
    for (BG_Mates* mate : Run::Player().f_Mates()) {
        mate->f_MaxHp(std::max(1, mate->f_MaxHp() + amount));
        mate->f_CurHP(std::max(0, mate->f_CurHP() + amount));
    }
}

void RandomEventDisposeService::MoneyEffect(const BG_EventEffect& effect) {
    Run::BasicData().f_Money(Run::BasicData().f_Money() + effect.f_MoneyValue());
}

void RandomEventDisposeService::MoneyPercentage(int percentage) {
    const int money = Run::BasicData().f_Money();
    const float share = float(percentage) / 100;
    Run::BasicData().f_Money(money + int(std::ceil(share * float(money))));
}

void RandomEventDisposeService::MateEfeect(const BG_EventEffect& effect) {
    QList<BG_Role*> candidates = effect.f_MatePool();
    erase_if(candidates, &Run::IsMate);
    if (candidates.isEmpty()) return PayInstead(effect.f_MatePool().first()->f_Price());
    BG_Role* mate = GeneralRandom().OneOf(candidates);
    if (itemService.GetMateItem(*mate)) return;
    events.Publish(Events::RandomEventFinishAction{
        [&events = events, mate] { events.Publish(Events::NoRoomLeft{.mate = mate}); }});
}

void RandomEventDisposeService::HolyRelicEffect(const BG_EventEffect& effect) {
    QList<BG_HolyRelic*> candidates = effect.f_HolyRelicPool();
    erase_if(candidates, &Run::HasRelic);
    if (candidates.isEmpty()) return PayInstead(effect.f_HolyRelicPool().first()->f_RelicPriceGold());
    BG_HolyRelic* relic = GeneralRandom().OneOf(candidates);
    if (!Run::IsRelicStripFull()) return events.Publish(Project::Events::GetHolyRelicEvent{relic});
    events.Publish(Events::RandomEventFinishAction{
        [&events = events, relic] { events.Publish(Events::NoRoomLeft{.relic = relic}); }});
}

void RandomEventDisposeService::SkillEffectType(const BG_EventEffect& effect) {
    Run::BasicData().f_Skill_Add(GeneralRandom().OneOf(effect.f_SkillPool()));
}

// ---------------------------------------------------------------- what is said

QString RandomEventDisposeService::GetEventName(const QString& id) {
    const BG_RandomEventStory* saying = SayingOf(id);
    return saying && saying->f_RandomEventName() ? saying->f_RandomEventName()->LocalizedValue() : QString();
}

QString RandomEventDisposeService::GetImg(const QString& id) {
    const BG_RandomEventStory* saying = SayingOf(id);
    return saying ? saying->f_RandomEventIMG().address : QString();
}

QString RandomEventDisposeService::GetStory(const QString& id) {
    const BG_RandomEventStory* saying = SayingOf(id);
    if (!saying || !saying->f_RandomEventDesc()) return {};
    QString text = saying->f_RandomEventDesc()->LocalizedValue();
    return text.replace(QStringLiteral("</br>"), QStringLiteral("\n"));
}

void RandomEventDisposeService::SaveEvents(BG_Events& event) {
    if (!Run::Stage().f_SucceedEvents().contains(&event)) Run::Stage().f_SucceedEvents_Add(&event);
}

}  // namespace Tessaryn::Oathvane::Game::World::Services
