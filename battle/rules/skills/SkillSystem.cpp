#include "battle/rules/skills/SkillSystem.h"

#include "battle/rules/RoleText.h"
#include "battle/rules/buffs/BuffPictures.h"
#include "battle/rules/combos/ComboService.h"
#include "battle/rules/events/PresentationEvents.h"
#include "battle/rules/events/Tell.h"
#include "battle/rules/relics/BehaviorService.h"
#include "engine/kernel/EventBus.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Components;
using namespace Events;

SkillSystem::SkillSystem(EventBus& events, Services::CalcService& calc, Services::AIService& choices,
                         Services::StageService& stageService, Services::ComboService& comboService,
                         Services::BehaviorService& behaviorService)
    : events(events),
      calc(calc),
      choices(choices),
      stageService(stageService),
      comboService(comboService),
      behaviorService(behaviorService) {}

void SkillSystem::StartSystem() {
    subscriptions += events.Subscribe<RoleActionEvents>([this](const RoleActionEvents& event) { OnTimePoint(event); });
    subscriptions += events.Subscribe<BattleUIEvents>([this](const BattleUIEvents& event) {
        if (event.BattleUIEnevt == Enums::BattleUIEvent::UpdateAllPrediction && BothSidesStand())
            UpdateAllPredictions();
    });
    subscriptions += events.Subscribe<RoleChangePrediction>([this](const RoleChangePrediction& event) {
        if (BothSidesStand()) ChooseAgain(*event.Role);
    });
    subscriptions += events.Subscribe<RoleRerollAi>([this](const RoleRerollAi& event) {
        if (!BothSidesStand()) return;
        event.Role->Get<AttrComponent>().AllPredictions.Clear();
        choices.ReRollAI(*event.Role);
        ChooseAgain(*event.Role);
    });
}

bool SkillSystem::BothSidesStand() const {
    return !stageService.GetMates().empty() && !stageService.GetEnemies().empty();
}

// --- A released skill

void SkillSystem::Setup(Entity& role) {
    SkillReleasedComponent released = role.Get<SkillReleasedComponent>();
    BG_Skill* skill = BG_Skill::GetEntity(released.SkillId);
    if (skill && !skill->f_TreeName().isNull()) {
        behaviorService.RunBehaviorTree(skill->f_TreeName(), &role);
        // The tree may have chosen a higher level of the skill, or released another one, which is over by now.
        if (const auto* chosen = role.Find<SkillReleasedComponent>()) released = *chosen;
    }
    role.Remove<SkillReleasedComponent>();

    CalcResultInfo result = calc.Calc(role, released);
    RoleAnimationEvents shown;
    shown.Role = &role;
    shown.BG_Skill = skill;
    shown.TotalLevel = released.TotalLevel;
    StealLife(role, result, shown);
    shown.TargetRolePos = std::move(result.TagerRolePos);
    shown.Results = std::move(result.Results);
    shown.LastHp = std::move(result.LastHp);
    shown.EffectSegments = std::move(result.EffectSegments);
    shown.Redirected = std::move(result.Redirected);
    events.Publish(shown);

    ShowWhatBuffsDid(result.RoleInfluences, events);

    events.Publish(RoleActionEventsRequest{&role, TimePoints::OnAttack});
    TellWhoWasHurt(role, result.RoleInfluences);
    events.Publish(BuffUIInfo{result.RoleInfluences});
}

/// 30 % of what each blow took, rounded up. It heals now; the picture comes to it later.
void SkillSystem::StealLife(Entity& player, const CalcResultInfo& result, RoleAnimationEvents& shown) {
    const auto* control = player.Find<PlayerControlComponent>();
    if (!control || !control->SuckBlood) return;
    const std::size_t segments = result.SegmentCount();
    for (std::size_t segment = 0; segment < segments; ++segment)
        for (std::size_t row = 0; row < result.Results[segment].size(); ++row) {
            const int loss = -static_cast<int>(result.Results[segment][row].x);
            if (loss <= 0) continue;
            const int healed = Services::CalcService::Heal(player, (3 * loss + 9) / 10);
            shown.LifeStolen.push_back(
                {static_cast<int>(segment), static_cast<int>(row), healed, player.Get<AttrComponent>().CurrentHp});
        }
}

void SkillSystem::TellWhoWasHurt(Entity& role, const InfluenceList& reports) {
    for (const InfluencePtr& report : reports)
        for (std::size_t row = 0; row < report->Results.size(); ++row) {
            if (report->Results[row].x >= 0) continue;
            Entity* hurt = report->Roles[row];
            events.Publish(RoleActionEventsRequest{hurt, TimePoints::GetHurt});
            events.Publish(RoleActionEventsRequest{hurt, TimePoints::BeAttacked});
            if (role.Has<EnemyComponent>() != hurt->Has<EnemyComponent>())
                events.Publish(RoleActionEventsRequest{hurt, TimePoints::GetEnemyHurt});
        }
}

// --- The turn of those who act by themselves

void SkillSystem::OnTimePoint(const RoleActionEvents& event) {
    if (!event.Role || !stageService.IsInCombat()) return;
    if (event.Role->Has<PlayerControlComponent>()) {
        if (event.TimePoint != TimePoints::CampRoundStart) return;
        CurRoundPredictions.clear();
        UpdateAllPredictions();
    } else if (event.TimePoint == TimePoints::RoundRunning && event.Role->Has<AIControlComponet>()) {
        TakeTurn(*event.Role);
    }
}

void SkillSystem::TakeTurn(Entity& role) {
    if (role.Get<AttrComponent>().CurrentHp > 0)
        if (const auto released = choices.ReleaseSkillByAI(role, true)) {
            const auto whoDoesWhat = [&] {
                const BG_Skill* skill = BG_Skill::GetEntity(released->SkillId);
                return ToText(RoleText{&role}) + QStringLiteral(" uses ") +
                       (skill ? skill->Name() : QStringLiteral("nothing"));
            };
            Attempt(whoDoesWhat, [&] {
                comboService.ComboEnd(role);
                role.Add<SkillReleasedComponent>(*released);
            });
        }
    events.Publish(RoleActionEventsRequest{&role, TimePoints::RoundEnd});
}

// --- Intents

void SkillSystem::UpdateAllPredictions() {
    for (Entity* role : stageService.GetAllRoles()) role->Get<AttrComponent>().AllPredictions.Clear();
    if (!BothSidesStand()) return;
    EntityList acting = stageService.GetPartner();
    const EntityList enemies = stageService.GetEnemies();
    acting.insert(acting.end(), enemies.begin(), enemies.end());
    for (Entity* role : acting) {
        auto& attr = role->Get<AttrComponent>();
        if (attr.CurrentHp == 0) continue;
        const auto choice = choices.ReleaseSkillByAI(*role, false);
        if (!choice) continue;
        Entity* target = CurRoundPredictions.try_emplace(attr.Position, choice->DefenceRole).first->second;
        calc.SetPredictions(*role, *attr.NextSkill, target, choice->TotalLevel);
    }
}

void SkillSystem::ChooseAgain(Entity& role) {
    const auto choice = choices.ReleaseSkillByAI(role, false);
    if (!choice) return;
    auto& attr = role.Get<AttrComponent>();
    CurRoundPredictions[attr.Position] = choice->DefenceRole;
    calc.SetPredictions(role, *attr.NextSkill, choice->DefenceRole, choice->TotalLevel);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
