#pragma once
#include "engine/container/Scope.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

class AnimationMessageSystem;
class RoleSystem;
class BuffSystem;
class SkillSystem;
class DamageEffectSystem;
class CuringEffectSystem;
class ShieldEffectSystem;
class ShieldTimesSystem;
class SelfDamageEffectSystem;
class RealSelfDamageEffectSystem;
class GetShieldByDamageEffectSystem;
class ReduceShieldEffectSystem;
class BuffEffectSystem;
class BuffChangeEffectSystem;
class BuffLayerTiemsSystem;
class PurifyEffectSystem;
class DispelEffectSystem;
class AbilityEffectSystem;
class DrawCardEffectSystem;
class DisCardEffectSystem;
class IncreaseCostEffectSystem;
class PlayTopCardSystem;
class DrawLimiteEffectSystem;
class GetCardBySkillTypeEffectSystem;
class GetCardBySkillEffectSystem;
class GetCardBySkillPoolRandomEffectSystem;
class UseAndCostReduceEffectSystem;
class ChangeOneTypeCardCostSystem;
class ConsumeOneTypeCardOnPlayedSystem;
class ConsumeHandCardSystem;
class ConsumeHandCardByTypeSystem;
class ReShuffleDrawSystem;
class ComboSystem;
class BuffUISystem;
class BuffAnimationSystem;
class DiceSystem;
class RoundSystem;
class StageSystem;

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

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
