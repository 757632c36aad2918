#include <algorithm>

#include "battle/rules/buffs/BuffRows.h"
#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/ComboEvents.h"
#include "battle/rules/relics/HolyRelicDataService.h"
#include "battle/rules/skills/CalcService.h"
#include "engine/kernel/EventBus.h"
#include "run/chance/RandomService.h"
#include "run/profile/CultivateService.h"

// How much a blow, a heal or a shield comes to. Amounts are whole numbers and factors floats; every step rounds to a
// float, and the end is cut toward 0.

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using namespace Components;

namespace {

constexpr int MostShield = 999;

/// What changes an amount: a number on top, a factor, and a value that takes the place of everything else.
struct CorrectionTypes {
    SkillEffectType flat, percent, fixed;
};
constexpr CorrectionTypes OfDamage = {SkillEffectType::DamageCorrection, SkillEffectType::DamagePercentCorrection,
                                      SkillEffectType::DamageCorrectionTo};
constexpr CorrectionTypes OfCuring = {SkillEffectType::CuringCorrection, SkillEffectType::CuringPercentCorrection,
                                      SkillEffectType::CuringCorrectionTo};
constexpr CorrectionTypes OfShield = {SkillEffectType::ShieldCorrection, SkillEffectType::ShieldPercentCorrection,
                                      SkillEffectType::ShieldCorrectionTo};

struct BuffSum {
    int flat = 0;
    float percent = 0;
    std::optional<int> fixed;

    void Add(const QList<BG_Effect*>& effects, int layers, const CorrectionTypes& types) {
        for (const BG_Effect* effect : effects) {
            const float x = effect->f_basic_value().x;
            if (effect->f_effectType() == types.flat)
                flat += layers * static_cast<int>(x);
            else if (effect->f_effectType() == types.percent)
                percent += x;
            else if (effect->f_effectType() == types.fixed)
                fixed = static_cast<int>(x);
        }
    }
};

int Corrected(int value, const Entity* attacker, const Entity* target, const CorrectionTypes& types, int ofRelics) {
    BuffSum striking, struck;
    if (const auto* buffs = attacker ? attacker->Find<BuffComponent>() : nullptr)
        buffs->AllBuffs.EachAt(TimePoints::OnAttack, [&](const BG_Buff& buff, int layers) {
            striking.Add(WhatItDoes(buff).f_OnAttack(), layers, types);
        });
    if (const auto* buffs = target ? target->Find<BuffComponent>() : nullptr)
        buffs->AllBuffs.EachAt(TimePoints::BeAttacked, [&](const BG_Buff& buff, int layers) {
            struck.Add(WhatItDoes(buff).f_BeAttacked(), layers, types);
        });
    if (struck.fixed) return *struck.fixed;
    if (striking.fixed) return *striking.fixed;

    const float amount = static_cast<float>(striking.flat + struck.flat + value);
    const float strikingFactor = 1 + striking.percent;
    const float struckFactor = 1 + struck.percent;
    const float ofAttacker = strikingFactor * amount;
    return static_cast<int>(struckFactor * ofAttacker) + ofRelics;
}

bool IsPlayer(const Entity* role) {
    return role && role->Has<PlayerControlComponent>();
}

}  // namespace

int CalcService::DamageCorrection(int value, const Entity* attacker, const Entity* target) const {
    const int ofRelics = IsPlayer(attacker) ? holyRelicDataService.BattleDamageAddCorrection +
                                                  holyRelicDataService.RoundDamageAddCorrection +
                                                  static_cast<int>(attacker->Get<HolyRelicComponent>().DamageCorrection)
                                            : 0;
    return Corrected(value, attacker, target, OfDamage, ofRelics);
}

int CalcService::CuringCorrection(int value, const Entity* attacker, const Entity* target) const {
    return Corrected(value, attacker, target, OfCuring, 0);
}

int CalcService::ShieldCorrection(int value, const Entity* attacker, const Entity* target) const {
    const int ofRelics = IsPlayer(attacker) ? holyRelicDataService.BattleShieldAddCorrection +
                                                  holyRelicDataService.RoundShieldAddCorrection
                                            : 0;
    return Corrected(value, attacker, target, OfShield, ofRelics);
}

bool CalcService::IsIgnoreShield(const Entity& role) const {
    bool ignores = false;
    if (const auto* buffs = role.Find<BuffComponent>())
        buffs->AllBuffs.EachAt(TimePoints::OnAttack, [&](const BG_Buff& buff, int) {
            ignores |= HasEffect(WhatItDoes(buff).f_OnAttack(), SkillEffectType::IgnoreShield);
        });
    return ignores;
}

int CalcService::RawDamage(const Entity* attacker, const Effect& effect, const AttrComponent& target) const {
    if (effect.skillEffectType == SkillEffectType::ShieldDamage)
        return attacker ? attacker->Get<AttrComponent>().Shield.Get() : 0;

    int least = effect.valueMin;
    int most = effect.valueMax;
    if (effect.skillEffectType == SkillEffectType::DrawCardsDamage) {
        least = most =
            static_cast<int>(effect.percentValue * static_cast<float>(handCardService.GetDrawCards().size()));
    } else if (effect.skillEffectType == SkillEffectType::PercentRealDamage) {
        most = std::max(static_cast<int>(effect.percentValue * static_cast<float>(target.MaxHp)), effect.valueMin);
        least = most;
    }
    return RandomService::GetRandomByType(RandomType::SkillNumber, std::min(least, most), most + 1);
}

void CalcService::LeadTo(Entity& other, int damage, Influence& report) {
    const auto& attr = other.Get<AttrComponent>();
    const int position = attr.Position;
    Events::TakeDamageEvents redirected{&other, damage};
    events.Publish(redirected);
    report.Redirected.push_back(
        {.Row = static_cast<int>(report.Results.size()),
         .Role = &other,
         .Position = position,
         .Change = {static_cast<float>(-redirected.HpLost), static_cast<float>(-redirected.ShieldLost)},
         .LastHp = attr.CurrentHp});
}

Vector3 CalcService::TakeDamage(Entity* attacker, const Effect& effect, Entity& target, int buffLayers,
                                Influence& report) {
    auto* attr = target.Find<AttrComponent>();
    if (!attr) return {};

    int damage = RawDamage(attacker, effect, *attr);
    if (buffLayers != 0)
        damage *= buffLayers;
    else if (effect.skillTargetType == SkillTargetType::Self)
        attacker = nullptr;  // nobody strikes: what one does to oneself is neither corrected nor counted as an attack
    else
        damage = DamageCorrection(damage, attacker, &target);
    damage = std::max(damage, 0);

    // The player's own cards and buffs hurt him as well: that is no first blow.
    if (cultivateService.FirstDamageAdd != 0 && IsPlayer(attacker) && target.Has<EnemyComponent>()) {
        damage += static_cast<int>(cultivateService.FirstDamageAdd);
        cultivateService.FirstDamageAdd = 0;
    }

    // The dead take nothing more. By now somebody else may stand in their place, who would be seen to die.
    const auto* redirection = target.Find<DamageInfoComponent>();
    if (redirection && redirection->PassiveRole->Get<AttrComponent>().CurrentHp > 0) {
        Entity& other = *redirection->PassiveRole;
        if (redirection->Damagetype == Enums::DamageType::Transfer) {
            LeadTo(other, damage, report);
            return {0, 0, static_cast<float>(attr->CurrentHp)};
        }
        LeadTo(other, std::min(damage, attr->Shield + attr->CurrentHp), report);
    }

    const int shield = attr->Shield;
    const int hitPoints = attr->CurrentHp;
    const bool isReal = effect.skillEffectType == SkillEffectType::RealDamage ||
                        effect.skillEffectType == SkillEffectType::PercentRealDamage ||
                        effect.skillEffectType == SkillEffectType::RealSelfDamage;
    int lost = 0;
    int shieldLost = 0;
    if (shield < 1 || isReal || (attacker && IsIgnoreShield(*attacker))) {
        lost = damage;
        attr->CurrentHp = std::max(hitPoints - lost, 0);
    } else if (damage < shield) {
        shieldLost = damage;
        attr->Shield = shield - damage;
    } else {
        shieldLost = shield;
        lost = damage - shield;
        attr->Shield = 0;
        attr->CurrentHp = std::max(hitPoints - lost, 0);
        if (IsPlayer(attacker)) events.Publish(Events::ComboCountAdd{ComboType::MainRoleAttackShield0, 1});
    }
    lost = std::min(lost, hitPoints);

    if (IsPlayer(&target)) {
        events.Publish(Events::ComboCountAdd{ComboType::MainRoleGetDamage, lost});
        events.Publish(Events::ComboCountAdd{ComboType::MainRoleGetAttack, 1});
        if (attacker) events.Publish(Events::RoleActionEventsRequest{attacker, TimePoints::DOHarnTOPlayer});
    }
    if (buffLayers == 0 && attr->CurrentHp == 0)
        events.Publish(Events::ComboCountAdd{ComboType::CardEffectKillEnemy, 1});
    if (attacker && attacker->Has<EnemyComponent>() != target.Has<EnemyComponent>())
        events.Publish(Events::RoleActionEventsRequest{attacker, TimePoints::DOHarmTOEnemy});

    return {static_cast<float>(-lost), static_cast<float>(-shieldLost), static_cast<float>(attr->CurrentHp)};
}

int CalcService::Heal(Entity& role, int amount) {
    auto& attr = role.Get<AttrComponent>();
    const int hitPoints = attr.CurrentHp;
    if (hitPoints <= 0) return 0;
    const int healed = std::max(0, std::min(amount, attr.MaxHp - hitPoints));
    attr.CurrentHp = hitPoints + healed;
    return healed;
}

Vector2 CalcService::TakeCuring(Entity* attacker, const Effect& effect, Entity& target, int buffLayers) {
    const auto* attr = target.Find<AttrComponent>();
    if (!attr) return {};
    int amount = RandomService::GetRandomByType(RandomType::SkillNumber, effect.valueMin, effect.valueMax + 1);
    amount = buffLayers != 0 ? amount * buffLayers : CuringCorrection(amount, attacker, &target);
    const int healed = Heal(target, amount);
    return {static_cast<float>(healed), static_cast<float>(attr->CurrentHp)};
}

int CalcService::TakeShield(Entity* attacker, const Effect& effect, Entity& target, int buffLayers) {
    auto* attr = target.Find<AttrComponent>();
    if (!attr) return 0;
    int amount = RandomService::GetRandomByType(RandomType::SkillNumber, effect.valueMin, effect.valueMax + 1);
    if (effect.skillEffectType == SkillEffectType::GetShieldByDamage) amount = std::abs(skillDamageTotal);
    if (effect.skillEffectType != SkillEffectType::ReduceShield)
        amount = std::max(0, buffLayers != 0 ? amount * buffLayers : ShieldCorrection(amount, attacker, &target));
    attr->Shield = std::clamp(attr->Shield + amount, 0, MostShield);
    return amount;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
