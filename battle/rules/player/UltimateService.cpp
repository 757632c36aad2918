#include "battle/rules/player/UltimateService.h"

#include <algorithm>

#include "battle/rules/buffs/BuffPictures.h"
#include "battle/rules/buffs/BuffService.h"
#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/components/BuffComponents.h"
#include "battle/rules/dice/DiceService.h"
#include "battle/rules/events/PresentationEvents.h"
#include "battle/rules/skills/CalcService.h"
#include "run/chance/RandomService.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using namespace Components;
using namespace Events;
using Enums::DamageType;

namespace {

constexpr int extraCards = 3;
constexpr int extraEnergy = 2;
constexpr int mostShieldToPower = 10;

BuffTable::EntryList DebuffsOf(const Entity& role) {
    const auto* held = role.Find<BuffComponent>();
    auto debuffs = held ? held->AllBuffs.Entries() : BuffTable::EntryList();
    erase_if(debuffs, [](const auto& entry) { return entry.first->f_BuffType() != BuffType::DeBuff; });
    return debuffs;
}

}  // namespace

UltimateService::UltimateService(EventBus& events, RoleService& roleService, StageService& stageService,
                                 HandCardService& handCardService, CalcService& calcService, BuffService& buffService,
                                 Project::Services::DiceService& diceService, RageGauge& gauge)
    : events(events),
      roleService(roleService),
      stageService(stageService),
      handCardService(handCardService),
      calcService(calcService),
      buffService(buffService),
      diceService(diceService),
      gauge(gauge) {
    subscriptions += events.Subscribe<PlayerInjuredEvent>(
        [this](const PlayerInjuredEvent& injury) { this->gauge.GetRageByInjury(injury.Value); });
    subscriptions += events.Subscribe<RoleSelectEvents>([this](const RoleSelectEvents& chosen) { Apply(chosen); });
    subscriptions +=
        events.Subscribe<TakeDamageEvents>([this](TakeDamageEvents& redirected) { TakeDamage(redirected); });
    subscriptions += events.Subscribe<RoleDeathEvents>([this](const RoleDeathEvents&) { EndRedirections(true); });
}

// --- The button

std::optional<SelectRoleUIInfo> UltimateService::GetChoice() const {
    const BG_UltimateSkill* ultimate = roleService.GetPlayer()->Get<UltimateComponent>().ID;
    const UltimateType type = ultimate ? ultimate->f_Type() : UltimateType::Null;
    switch (type) {
        case UltimateType::ClearBuff:
            return SelectRoleUIInfo{stageService.GetMates(), 1, type, false, false};
        case UltimateType::SuckBlood:
            return SelectRoleUIInfo{{roleService.GetPlayer()}, 0, type, false, true};
        case UltimateType::ShieldToPower:
            return SelectRoleUIInfo{stageService.GetMates(), 0, type, false, true};
        case UltimateType::KickBack:
            return SelectRoleUIInfo{stageService.GetMates(), 2, type, false, false};
        case UltimateType::PassDamage:
            return SelectRoleUIInfo{stageService.GetEnemies(), 2, type, true, false};
        case UltimateType::TransferDamage:
            return SelectRoleUIInfo{stageService.GetPartner(), 1, type, true, false};
        default:
            return {};
    }
}

bool UltimateService::CanRelease() const {
    if (!stageService.IsPlayersTurn() || !gauge.IsFull()) return false;
    if (AsksForDice()) return !diceService.GetAllDice().empty();
    const auto choice = GetChoice();
    return !choice || !choice->IsFixedNumber || int(choice->Roles.size()) >= choice->OptionalNumber;
}

bool UltimateService::AsksForDice() const {
    const BG_UltimateSkill* ultimate = roleService.GetPlayer()->Get<UltimateComponent>().ID;
    return ultimate &&
           (ultimate->f_Type() == UltimateType::ControlDice || ultimate->f_Type() == UltimateType::LockDice);
}

std::optional<SelectRoleUIInfo> UltimateService::Release() {
    if (!CanRelease()) return {};
    const auto choice = GetChoice();
    const BG_UltimateSkill* ultimate = roleService.GetPlayer()->Get<UltimateComponent>().ID;
    if (ultimate && ultimate->f_Type() == UltimateType::DrawCard)
        handCardService.DrawCard(extraCards, false, SkillType::Null, true);
    if (ultimate && ultimate->f_Type() == UltimateType::IncreaseEnergy) handCardService.IncreaseCost(extraEnergy);
    gauge.SetCurrValue(0);
    return choice;
}

// --- What it does to the chosen roles

void UltimateService::Apply(const RoleSelectEvents& chosen) {
    switch (chosen.SkillID) {
        case UltimateType::ClearBuff:
            ClearDeBuff(chosen.Roles);
            break;
        case UltimateType::SuckBlood:
            roleService.GetPlayer()->Get<PlayerControlComponent>().SuckBlood = true;
            break;
        case UltimateType::ShieldToPower:
            ShieldToPower(chosen.Roles);
            break;
        case UltimateType::KickBack:
            KickBack(chosen.Roles);
            break;
        case UltimateType::PassDamage:
            PassDamage(chosen.Roles);
            break;
        case UltimateType::TransferDamage:
            TransferDamage(chosen.Roles);
            break;
        default:
            break;
    }
    events.Publish(RoleActionEventsRequest{roleService.GetPlayer(), TimePoints::AfterUltimateReleased});
}

void UltimateService::ClearDeBuff(const EntityList& roles) {
    auto report = std::make_shared<Influence>();
    report->Type = InfluenceType::Purify;
    for (Entity* role : roles) {
        BuffInfluence changes;
        for (const auto& [debuff, layers] : DebuffsOf(*role)) {
            buffService.Remove(*role, *debuff);
            changes.Add(*debuff, layers, 0);
        }
        report->Roles.push_back(role);
        report->BuffInfluences.push_back(std::move(changes));
    }
    events.Publish(Systems::BuffUIInfo{{report}});
}

void UltimateService::ShieldToPower(const EntityList& roles) {
    BG_Buff& power = *BuffRows::ShieldToPower;
    for (Entity* role : roles) {
        auto& attr = role->Get<AttrComponent>();
        const int spent = std::min(attr.Shield.Get(), mostShieldToPower);
        const int layers = (spent + 1) / 2;
        if (spent > 0) {
            attr.Shield = attr.Shield - spent;
            Systems::ShowInTurn({attr.Position, {0, float(-spent)}}, events);
        }
        const auto* held = role->Find<BuffComponent>();
        if (layers > 0 || (held && held->AllBuffs.Holds(power)))
            Systems::ShowGivenBuffs(calcService.AddBuff(*role, power, layers), events);
    }
}

void UltimateService::KickBack(const EntityList& roles) {
    std::vector<BuffTable::EntryList> kicked;
    for (const Entity* role : roles)
        if (role->Has<BuffComponent>()) kicked.push_back(DebuffsOf(*role));
    for (const auto& debuffs : kicked) {
        Entity* enemy = RandomService::OneOf(RandomType::Ultimate, stageService.GetEnemies());
        if (!enemy) return;
        for (const auto& [debuff, layers] : debuffs)
            Systems::ShowGivenBuffs(calcService.AddBuff(*enemy, *debuff, layers), events);
    }
}

// --- Damage that goes elsewhere

void UltimateService::PassDamage(const EntityList& roles) {
    if (roles.size() != 2) return;
    roles[0]->Add<DamageInfoComponent>(DamageType::Pass, roles[1], roles[0]);
    roles[1]->Add<DamageInfoComponent>(DamageType::Pass, roles[0], roles[1]);
    ShowRope(roles, true);
}

void UltimateService::TransferDamage(const EntityList& roles) {
    if (roles.size() != 1) return;
    Entity* player = roleService.GetPlayer();
    player->Add<DamageInfoComponent>(DamageType::Transfer, roles[0], player);
    ShowRope(roles, true);
}

/// Only a sign among the buffs, which nobody holds: whom the damage of another is led to.
void UltimateService::ShowRope(const EntityList& roles, bool isBound) {
    const auto report = std::make_shared<Influence>();
    for (Entity* role : roles) {
        report->Roles.push_back(role);
        report->BuffInfluences.emplace_back().Add(*BuffRows::OnOneRope, !isBound, isBound);
    }
    Systems::ShowGivenBuffs({report}, events);
}

void UltimateService::TakeDamage(TakeDamageEvents& redirected) {
    Entity& role = *redirected.PassiveRole;
    auto& attr = role.Get<AttrComponent>();
    const int absorbed = std::min(attr.Shield.Get(), redirected.DamageValue);
    const int lost = std::min(attr.CurrentHp.Get(), redirected.DamageValue - absorbed);

    redirected.HpLost = lost;
    redirected.ShieldLost = absorbed;
    Entity* shownWith = role.Has<DamageInfoComponent>() ? &role : roleService.GetPlayer();
    if (auto* info = shownWith->Find<DamageInfoComponent>()) {
        info->ShieldValue = absorbed;
        info->HpValue = lost;
    }
    attr.Shield = attr.Shield - absorbed;
    attr.CurrentHp = attr.CurrentHp - lost;
}

void UltimateService::EndRedirections(bool onlyToTheDead) {
    for (Entity* role : stageService.GetAllRoles()) {
        const auto* redirection = role->Find<DamageInfoComponent>();
        if (!redirection) continue;
        if (onlyToTheDead && redirection->PassiveRole->Get<AttrComponent>().CurrentHp > 0) continue;
        const EntityList bound = {role, redirection->PassiveRole};
        ShowRope(bound, false);
        for (Entity* end : bound) end->Remove<DamageInfoComponent>();
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
