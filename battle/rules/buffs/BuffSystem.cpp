#include "battle/rules/buffs/BuffSystem.h"

#include <algorithm>

#include "battle/rules/buffs/BuffPictures.h"
#include "battle/rules/buffs/BuffRows.h"
#include "battle/rules/buffs/BuffService.h"
#include "engine/kernel/EventBus.h"
#include "run/profile/CultivateService.h"
#include "tables/BG_Talent.h"
#include "tables/BG_TalentGrow.h"
#include "tables/BG_Talents.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Components;
using namespace Events;

namespace {

/// Corrections change what others do. They act in the amounts themselves, and end the role's moment.
bool IsCorrection(SkillEffectType type) {
    switch (type) {
        case SkillEffectType::DamageCorrection:
        case SkillEffectType::CuringCorrection:
        case SkillEffectType::ShieldCorrection:
        case SkillEffectType::DamagePercentCorrection:
        case SkillEffectType::CuringPercentCorrection:
        case SkillEffectType::ShieldPercentCorrection:
        case SkillEffectType::DamageCorrectionTo:
        case SkillEffectType::CuringCorrectionTo:
        case SkillEffectType::ShieldCorrectionTo:
            return true;
        default:
            return false;
    }
}

/// Blows in return follow at once, when the blow falls.
bool IsCounter(const BG_Effect& effect, TimePoints timePoint) {
    return timePoint == TimePoints::BeAttacked && effect.f_target() == SkillTargetType::EnemySingle &&
           effect.f_effectType() == SkillEffectType::Damage;
}

}  // namespace

BuffSystem::BuffSystem(EventBus& events, Services::CalcService& calc, Services::BuffService& buffService,
                       Services::AIService& choices, Services::CultivateService& cultivateService,
                       Services::StageService& stageService)
    : events(events),
      calc(calc),
      buffService(buffService),
      choices(choices),
      cultivateService(cultivateService),
      stageService(stageService) {}

void BuffSystem::StartSystem() {
    subscriptions += events.Subscribe<RoleActionEvents>([this](const RoleActionEvents& event) { OnTimePoint(event); });
    subscriptions += events.Subscribe<UpdateInitAnimation>([this](const UpdateInitAnimation&) {
        GiveTalentBuffs();
        GiveStartBuffs();
    });
}

void BuffSystem::Setup(Entity& role) {
    const BuffTable wanted = role.Get<AddBuffComponent>().Buffs;
    role.Remove<AddBuffComponent>();
    for (const auto& [buff, layers] : wanted.Entries()) ShowGivenBuffs(calc.AddBuff(role, *buff, layers), events);
}

void BuffSystem::OnTimePoint(const RoleActionEvents& event) {
    if (!event.Role) return;
    Entity& role = *event.Role;
    if (event.TimePoint == TimePoints::CampRoundStart) {
        if (role.Has<PlayerControlComponent>())
            BeginPlayersRound(role);
        else
            BeginEnemiesRound();
        return;
    }
    Step step = Step::Completed;
    if (Reacts(role, event.TimePoint)) {
        Reports reports{events, {}, {}};
        step = Act(role, event.TimePoint, Check::StunOrDeath, reports);
        Publish(reports);
    }
    if (event.TimePoint == TimePoints::RoundEnd) return;
    if (step == Step::Stopped)
        events.Publish(RoleActionEventsRequest{&role, TimePoints::RoundEnd});
    else if (event.TimePoint == TimePoints::RoundStart)
        events.Publish(RoleActionEventsRequest{&role, TimePoints::RoundRunning});
}

bool BuffSystem::Reports::AreSeen() const {
    return events.IsHeard<BuffAnimationRequest>() || events.IsHeard<BuffUIInfo>();
}

void BuffSystem::Reports::Add(const InfluenceList& done, BG_Buff& buff, Entity& role) {
    if (done.empty() || !AreSeen()) return;
    for (const InfluencePtr& one : done) {
        if (!one->BuffInfluences.empty()) buffs.Influences.push_back(one);
        ShowHits(*one, one->CauseBuff ? *one->CauseBuff : buff, one->CauseRole ? one->CauseRole : &role, pictures);
    }
}

void BuffSystem::Publish(Reports& reports) {
    if (!reports.pictures.AllInfos.empty()) {
        events.Publish(reports.pictures);
        ToldHitPoints told;
        for (const BuffAnimationUnit& unit : reports.pictures.AllInfos)
            told.Note(*unit.EffectRoles.front(), unit.Value, unit.BuffRoles);
        told.SetBarsRight(events);
    }
    if (!reports.buffs.Influences.empty()) events.Publish(reports.buffs);
}

// --- The round of a side

void BuffSystem::BeginPlayersRound(Entity& player) {
    Reports reports{events, {}, {}};
    if (Reacts(player, TimePoints::CampRoundStart)) Act(player, TimePoints::CampRoundStart, Check::None, reports);
    KeepShield(player);
    ActOnSide(stageService.GetPartner(), reports);
    Publish(reports);
    events.Publish(RoleActionEventsRequest{&player, TimePoints::RoundStart});
}

void BuffSystem::BeginEnemiesRound() {
    Reports reports{events, {}, {}};
    ActOnSide(stageService.GetEnemies(), reports);
    Publish(reports);
}

/// Shields last until the next round of their side, and what buffs do in that moment still meets them.
void BuffSystem::ActOnSide(EntityList side, Reports& reports) {
    for (auto role = side.rbegin(); role != side.rend(); ++role)
        if (Reacts(**role, TimePoints::CampRoundStart)) Act(**role, TimePoints::CampRoundStart, Check::None, reports);
    for (Entity* role : side) role->Get<AttrComponent>().Shield = 0;
    events.Publish(BattleUIEvents{Enums::BattleUIEvent::UpDateShield});
}

void BuffSystem::KeepShield(Entity& player) {
    auto& shield = player.Get<AttrComponent>().Shield;
    const int kept = cultivateService.HasTalent(TalentType::Shield_Keep)
                         ? static_cast<int>(cultivateService.GetTalentEffect(TalentType::Shield_Keep))
                         : 0;
    shield = std::min(shield.Get(), kept);
}

// --- The moment of a role

/// Most moments pass by most buffs.
bool BuffSystem::Reacts(const Entity& role, TimePoints timePoint) {
    const auto* held = role.Find<BuffComponent>();
    return held && held->AllBuffs.ReactsTo(timePoint) && role.Get<AttrComponent>().CurrentHp > 0;
}

BuffSystem::Step BuffSystem::Act(Entity& role, TimePoints timePoint, Check check, Reports& reports) {
    const auto* held = role.Find<BuffComponent>();
    // What comes onto the role in this moment acts from the next one on.
    const auto buffs = held->AllBuffs.Entries();
    for (const auto& [buff, layers] : buffs)
        reports.Add(calc.TakeTargetLayerNumber(role, *buff, timePoint), *buff, role);

    for (const auto& [buff, layers] : buffs) {
        for (const BG_Effect* effect : EffectsAt(WhatItDoes(*buff), timePoint)) {
            if (!held->AllBuffs.Holds(*buff)) break;
            if (IsCorrection(effect->f_effectType()) || IsCounter(*effect, timePoint)) return Step::Completed;
            const int current = held->AllBuffs.Layers(*buff);
            reports.Add(calc.Calc(Effect(*effect), {.role = &role, .buffLayers = current}), *buff, role);
            if (check == Check::None || !StopsTurn(*effect, role)) continue;
            reports.AddSpent(buffService.DeleteBuff(timePoint, role));
            return Step::Stopped;
        }
    }
    reports.AddSpent(buffService.DeleteBuff(timePoint, role));
    return Step::Completed;
}

bool BuffSystem::StopsTurn(const BG_Effect& effect, Entity& role) {
    const bool isStunned = effect.f_effectType() == SkillEffectType::Vertigo;
    if (!isStunned && role.Get<AttrComponent>().CurrentHp != 0) return false;
    if (isStunned && role.Has<AIControlComponet>()) choices.ReRollAI(role);
    return true;
}

// --- The start of the battle

void BuffSystem::GiveTalentBuffs() {
    Entity* player = stageService.GetPlayer();
    const BG_Talents* talent = cultivateService.HasTalent(TalentType::WarriorBattleStart_Buff);
    if (!player || !talent || !talent->f_UnlockTalent()) return;
    const auto levels = talent->f_UnlockTalent()->f_TalentGrow();
    const BG_TalentGrow* grow = levels.value(talent->f_TalentLevel() - 1, nullptr);
    const auto pool = grow ? grow->f_BuffPool() : QList<BG_Buff*>();
    if (pool.isEmpty()) return LogError(QStringLiteral("一个给队友加初始buff的天赋没配buff"));
    for (BG_Buff* buff : pool)
        ShowGivenBuffs(calc.AddBuff(*player, *buff, static_cast<int>(grow->f_EffectValue())), events);
}

void BuffSystem::GiveStartBuffs() {
    auto report = std::make_shared<Influence>();
    report->Type = InfluenceType::Buff;
    InfluenceList reports{report};
    const EntityList roles = stageService.GetAllRoles();
    for (Entity* role : roles) {
        const auto& starting = role->Get<AttrComponent>().BuffList;
        if (starting.isEmpty()) continue;
        BuffInfluence changes;
        for (const BG_InitBuffs* row : starting) {
            if (!row->f_Buff()) continue;
            const InfluenceList given = calc.AddBuff(*role, *row->f_Buff(), row->f_Layer());
            changes.Append(given.front()->BuffInfluences.front());
            Append(reports, given, 1);
        }
        report->Roles.push_back(role);
        report->BuffInfluences.push_back(std::move(changes));
    }
    ShowGivenBuffs(reports, events);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
