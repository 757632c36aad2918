#include "battle/rules/skills/SkillSystem.h"

#include "battle/rules/RoleText.h"
#include "battle/rules/buffs/BuffPictures.h"
#include "battle/rules/combos/ComboService.h"
#include "battle/rules/events/PlayerEvents.h"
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
    subscriptions += events.Subscribe<PlayerRoundBegins>([this](const PlayerRoundBegins&) { ChooseWhatIsMissing(); });
    subscriptions += events.Subscribe<RoleDeathEvents>([this](const RoleDeathEvents&) { ChooseInPlayersTurn(); });
    // Trees have the last word on a card and an ultimate, and what they set off may strike somebody down as well.
    subscriptions += events.Subscribe<Project::Events::HolyRelicTimeEvent>([this](const auto& moment) {
        if (moment.TimePoint == TimePoints::PlayCard || moment.TimePoint == TimePoints::AfterUltimateReleased)
            ChooseInPlayersTurn();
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

    const bool isSeen = events.IsHeard<RoleAnimationEvents>();
    CalcResultInfo result = calc.Calc(role, released, isSeen || StealsLife(role));
    auto stolen = StealLife(role, result);
    if (isSeen)
        events.Publish(RoleAnimationEvents{.Role = &role,
                                           .TargetRolePos = std::move(result.TagerRolePos),
                                           .BG_Skill = skill,
                                           .Results = std::move(result.Results),
                                           .TotalLevel = released.TotalLevel,
                                           .LastHp = std::move(result.LastHp),
                                           .EffectSegments = std::move(result.EffectSegments),
                                           .LifeStolen = std::move(stolen),
                                           .Redirected = std::move(result.Redirected)});
    ShowWhatBuffsDid(result.RoleInfluences, events);
    if (isSeen) SetBarsRight(result.RoleInfluences);

    events.Publish(RoleActionEventsRequest{&role, TimePoints::OnAttack});
    TellWhoWasHurt(role, result.RoleInfluences);
    if (events.IsHeard<BuffUIInfo>()) events.Publish(BuffUIInfo{std::move(result.RoleInfluences)});
    ChooseInPlayersTurn();
}

bool SkillSystem::StealsLife(const Entity& role) {
    const auto* control = role.Find<PlayerControlComponent>();
    return control && control->SuckBlood;
}

/// 30 % of what each blow took, rounded up. It heals now; the picture comes to it later.
std::vector<RoleAnimationEvents::Heal> SkillSystem::StealLife(Entity& role, const CalcResultInfo& result) {
    std::vector<RoleAnimationEvents::Heal> heals;
    if (!StealsLife(role)) return heals;
    const std::size_t segments = result.SegmentCount();
    for (std::size_t segment = 0; segment < segments; ++segment)
        for (std::size_t row = 0; row < result.Results[segment].size(); ++row) {
            const int loss = -static_cast<int>(result.Results[segment][row].x);
            if (loss <= 0) continue;
            const int healed = Services::CalcService::Heal(role, (3 * loss + 9) / 10);
            heals.push_back(
                {static_cast<int>(segment), static_cast<int>(row), healed, role.Get<AttrComponent>().CurrentHp});
        }
    return heals;
}

void SkillSystem::SetBarsRight(const InfluenceList& reports) {
    ToldHitPoints told;
    for (const bool isByBuff : {false, true})  // these are shown behind the skill
        for (const InfluencePtr& report : reports)
            for (int row = 0; row < report->Results.size() && (report->CauseBuff != nullptr) == isByBuff; ++row)
                told.Note(*report->Roles[row], report->LastHp[row], report->CauseRole);
    told.SetBarsRight(events);
}

void SkillSystem::TellWhoWasHurt(Entity& role, const InfluenceList& reports) {
    for (const InfluencePtr& report : reports)
        for (int row = 0; row < report->Results.size(); ++row) {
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
    const bool isRoundBeginning = event.TimePoint == TimePoints::CampRoundStart;
    const bool isTurn = event.TimePoint == TimePoints::RoundRunning;
    if ((!isRoundBeginning && !isTurn) || !event.Role || !stageService.IsInCombat()) return;
    if (isRoundBeginning && event.Role->Has<PlayerControlComponent>()) {
        CurRoundPredictions = {};
        UpdateAllPredictions();
    }
    if (isTurn && event.Role->Has<AIControlComponet>()) TakeTurn(*event.Role);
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
    for (const EntityList* side : {&stageService.GetMates(), &stageService.GetEnemies()})
        for (Entity* role : *side)
            if (!role->Has<PlayerControlComponent>()) UpdatePrediction(*role);
}

void SkillSystem::UpdatePrediction(Entity& role) {
    auto& attr = role.Get<AttrComponent>();
    if (attr.CurrentHp == 0) return;
    const auto choice = choices.ReleaseSkillByAI(role, false);
    if (!choice) return;
    auto& target = CurRoundPredictions.at(attr.Position);
    if (!target) target = choice->DefenceRole;
    calc.SetPredictions(role, *attr.NextSkill, *target, choice->TotalLevel);
}

/// Not while a skill acts: its effects may mean the same targets as the ones before them.
void SkillSystem::ChooseInPlayersTurn() {
    if (stageService.IsPlayersTurn() && !calc.RunningEffect()) ChooseWhatIsMissing();
}

/// Whoever has stepped in after all others had chosen hasn't chosen anything yet, and who was aimed at may have died.
void SkillSystem::ChooseWhatIsMissing() {
    if (!BothSidesStand()) return;
    for (Entity* role : stageService.GetAllRoles()) {
        if (!role->Has<AIControlComponet>()) continue;
        auto& attr = role->Get<AttrComponent>();
        const Entity* target = CurRoundPredictions.at(attr.Position).value_or(nullptr);
        if (attr.NextSkill && (!target || target->Get<AttrComponent>().CurrentHp > 0)) continue;
        attr.AllPredictions.Clear();
        ChooseAgain(*role);
    }
}

void SkillSystem::ChooseAgain(Entity& role) {
    const auto choice = choices.ReleaseSkillByAI(role, false);
    if (!choice) return;
    auto& attr = role.Get<AttrComponent>();
    CurRoundPredictions.at(attr.Position) = choice->DefenceRole;
    calc.SetPredictions(role, *attr.NextSkill, choice->DefenceRole, choice->TotalLevel);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
