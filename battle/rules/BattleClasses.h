#pragma once
#include "battle/rules/buffs/BuffEffects.h"
#include "battle/rules/buffs/BuffPictureSystems.h"
#include "battle/rules/buffs/BuffService.h"
#include "battle/rules/buffs/BuffSystem.h"
#include "battle/rules/cards/CardEffects.h"
#include "battle/rules/combos/ComboSystem.h"
#include "battle/rules/dice/DiceService.h"
#include "battle/rules/player/CardPlayService.h"
#include "battle/rules/player/PlayerTurn.h"
#include "battle/rules/rewards/BattleRewards.h"
#include "battle/rules/rewards/DayAdvance.h"
#include "battle/rules/rounds/RoundSystem.h"
#include "battle/rules/skills/HitPointEffects.h"
#include "battle/rules/skills/SkillSystem.h"
#include "battle/rules/stage/RoleSystem.h"
#include "battle/rules/stage/StageSystem.h"
#include "engine/container/Scope.h"

/// Everything that a battle's scope binds, and how a battle is made room for and cleared away.
namespace Tessaryn::Oathvane::Game::Battlefield {

namespace Services {

/// Each is built when it is first asked for. Cards are shuffled when their service is built.
using FieldServices =
    ClassList<RoleService, Project::Services::DiceService, StageService, BuffService, CalcService, AIService,
              HandCardService, ComboService, CardPlayService, RageGauge, UltimateService, PlayerTurn>;
/// What a victory brings.
using RewardServices = ClassList<SettlementService, BattleRewards, DayAdvance>;
using BattleServices = Joined<FieldServices, RewardServices>;

}  // namespace Services

namespace Systems {

/// All systems of a battle in the order in which they start. They hear events in this order, so it is a rule of
/// the game: a role spends its buffs' layers before it acts, and trees of combos set a mate's choice before relics,
/// buffs and intents see the player's round.
///
/// All of them are built before the first one starts. The two last ones have lower priorities: the round flow
/// listens before there is a stage, and the stage creates the roles once everybody else listens.
using BattleSystems =
    ClassList<AnimationMessageSystem,  // its start empties the queue
              RoleSystem,              // watches hit points from the roles' first moment
              BuffSystem, SkillSystem,

              // One for each kind of effect; their order does not matter.
              DamageEffectSystem, CuringEffectSystem, ShieldEffectSystem, ShieldTimesSystem, SelfDamageEffectSystem,
              RealSelfDamageEffectSystem, GetShieldByDamageEffectSystem, ReduceShieldEffectSystem, BuffEffectSystem,
              BuffChangeEffectSystem, BuffLayerTiemsSystem, PurifyEffectSystem, DispelEffectSystem, AbilityEffectSystem,
              DrawCardEffectSystem, DisCardEffectSystem, IncreaseCostEffectSystem, PlayTopCardSystem,
              DrawLimiteEffectSystem, GetCardBySkillTypeEffectSystem, GetCardBySkillEffectSystem,
              GetCardBySkillPoolRandomEffectSystem, UseAndCostReduceEffectSystem, ChangeOneTypeCardCostSystem,
              ConsumeOneTypeCardOnPlayedSystem, ConsumeHandCardSystem, ConsumeHandCardByTypeSystem, ReShuffleDrawSystem,

              ComboSystem, BuffUISystem, BuffAnimationSystem, DiceSystem, RoundSystem, StageSystem>;

}  // namespace Systems

/// Before anything of the battle is built: the collections that its services take.
void MakeCollections(EntityDatabase& entities);

/// The battle's scene is being left. Its roles go, and what belonged to them; they can still be read.
void ClearBattle(EntityDatabase& entities, Project::Services::HolyRelicDataService& holyRelicDataService,
                 Project::Services::BehaviorService& behaviorService);

/// The scene and everything in it has ended: nobody reads its roles any more.
void ForgetRoles(EntityDatabase& entities);

}  // namespace Tessaryn::Oathvane::Game::Battlefield
