#pragma once
#include <array>

#include "battle/rules/BattleMemory.h"
#include "battle/rules/components/BuffComponents.h"
#include "battle/rules/components/Effect.h"
#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/stage/StageService.h"

namespace Tessaryn {
class EventBus;
}
namespace Tessaryn::Oathvane::Game::Project::Services {
class CultivateService;
class HolyRelicDataService;
}  // namespace Tessaryn::Oathvane::Game::Project::Services
namespace Tessaryn::Oathvane::Game::Battlefield::Systems {
class EffectSystem;
}

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Components::Effect;
using Components::EffectComponent;
using Project::Services::CultivateService;
using Project::Services::HolyRelicDataService;
class BuffService;
class HandCardService;

/// Works out what skills and buffs do. An effect chooses its targets, the one system that knows its type carries it
/// out, and its report comes back; all of it, and everything that it sets off, happens inside the call.
class CalcService : public BattleMemory {
public:
    CalcService(EventBus& events, StageService& stageService, BuffService& buffService,
                HandCardService& handCardService, CultivateService& cultivateService,
                HolyRelicDataService& holyRelicDataService);

    void Forget() override;

    // --- Skills and effects

    /// A whole skill. A fault when its row or its effect level is missing. How it is to be shown is only worked out
    /// when somebody will see it.
    CalcResultInfo Calc(Entity& proactiveRole, const Components::SkillReleasedComponent& released, bool isSeen = true);

    /// Who causes an effect, and how.
    struct Cause {
        Entity* role = nullptr;        ///< who acts
        Entity* target = nullptr;      ///< whom it means, when the effect asks for one chosen role
        int buffLayers = 0;            ///< of the buff that acts; 0 when a skill does
        bool isPrediction = false;     ///< only tells what would be done
        bool remembersTargets = true;  ///< for a later effect on "the same as before"
        BG_Skill* skill = nullptr;
    };
    /// One effect. Its own report comes first, those of what it set off follow. Some effects report nothing.
    InfluenceList Calc(const Effect& effect, const Cause& cause);

    /// The effect that is being carried out, the innermost of several; nothing outside.
    const EffectComponent* RunningEffect() const { return runningEffect; }
    /// The hit points that blows have taken since the running skill began, thorns included, as a number of 0 or less.
    int skillDamageTotal = 0;

    // --- Amounts

    /// One hit. x: the hit points lost, y: the shield lost, both 0 or less; z: the hit points left. What an ultimate
    /// leads elsewhere is added to the report, as part of its next row.
    Vector3 TakeDamage(Entity* attacker, const Effect& effect, Entity& target, int buffLayers, Influence& report);
    /// x: the hit points healed, y: those afterwards.
    Vector2 TakeCuring(Entity* attacker, const Effect& effect, Entity& target, int buffLayers);
    /// The shield gained, before its limit.
    int TakeShield(Entity* attacker, const Effect& effect, Entity& target, int buffLayers);

    int DamageCorrection(int value, const Entity* attacker, const Entity* target) const;
    int CuringCorrection(int value, const Entity* attacker, const Entity* target) const;
    int ShieldCorrection(int value, const Entity* attacker, const Entity* target) const;
    bool IsIgnoreShield(const Entity& role) const;

    /// Heals up to the maximum; a role without hit points stays dead. Gives what was healed.
    static int Heal(Entity& role, int amount);

    // --- Buffs

    /// The first report tells the change of the buff, the others what it set off. Less than 0 takes layers away.
    InfluenceList AddBuff(Entity& role, BG_Buff& buff, int layer);
    InfluenceList AddBuff(Entity& role, const BGId& buffId, int layer);
    /// The buffs of an effect, for one target. The first report holds all their changes together.
    InfluenceList TakeBuff(Entity* proactiveRole, const Effect& effect, Entity& target, int buffLayers);
    /// Turns a buff that has grown enough into what comes of it.
    InfluenceList TakeTargetLayerNumber(Entity& role, BG_Buff& buff, TimePoints timePoint);
    BuffInfluence TakePurifyAndDispel(Entity* proactiveRole, const Effect& effect, Entity& target);
    /// Takes layers from every debuff (`Purify`) or every buff (`Dispel`).
    BuffInfluence DeleteBuffByType(Entity& role, int layer, SkillEffectType type);

    // --- Intents

    /// Works out and announces what the role means to do to whom.
    void SetPredictions(Entity& proactiveRole, BG_Skill& skill, Entity* target, int level);
    void AddPrediction(Entity* proactiveRole, Entity& target, const Effect& effect);

private:
    friend class Systems::EffectSystem;
    struct Resolution;

    Systems::EffectSystem* SystemFor(SkillEffectType type) const {
        const auto index = static_cast<std::size_t>(type);
        return index < effectSystems.size() ? effectSystems[index] : nullptr;
    }
    /// The other role takes it, if an ultimate has bound them.
    void LeadTo(Entity& other, int damage, Influence& report);
    Components::Targets ChooseTargets(const Effect& effect, const Cause& cause);
    int RawDamage(const Entity* attacker, const Effect& effect, const Components::AttrComponent& target) const;

    EventBus& events;
    StageService& stageService;
    BuffService& buffService;
    HandCardService& handCardService;
    CultivateService& cultivateService;
    HolyRelicDataService& holyRelicDataService;

    std::array<Systems::EffectSystem*, 64> effectSystems{};
    const EffectComponent* runningEffect = nullptr;
    Components::Targets beforeTargetRole;
    bool targetIsEnemy = false;
    bool isResolving = false;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
