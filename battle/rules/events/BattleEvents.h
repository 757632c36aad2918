#pragma once
#include <functional>

#include "battle/rules/RoleText.h"
#include "battle/rules/components/Enums.h"
#include "battle/rules/components/Influence.h"
#include "battle/rules/events/TimePointEvents.h"

/// What the parts of the battle tell each other. Screens show a battle by these alone: they follow the rules by
/// seconds and must not read the roles' present values.
namespace Tessaryn::Oathvane::Game::Battlefield {

namespace Events {

/// All roles of the battle are there. The screens fetch the scenery and show themselves: the roles first, since a
/// banner's end resets their shields before it begins the round.
struct StageBuilt {
    QString BattleSceneName;  ///< address of the scenery
    void Tell(EventText& text) const { text("BattleSceneName", BattleSceneName); }
};

/// A round begins: the player's, or that of all others.
struct RoundUpdate {
    bool IsPlayerRound = false;
    void Tell(EventText& text) const { text("IsPlayerRound", IsPlayerRound); }
};

struct BattleUIEvents {
    Enums::BattleUIEvent BattleUIEnevt;
    void Tell(EventText& text) const { text("BattleUIEnevt", BattleUIEnevt); }
};

struct StageActionEvent {
    Enums::StageActions stageAction = Enums::StageActions::Init;
    void Tell(EventText& text) const { text("stageAction", stageAction); }
};

/// The stories are told: every role gets the buffs with which it starts.
struct UpdateInitAnimation {};

/// A role has released a skill, which is over by now: this is how to show it. Lists go by segment, that is by what is
/// shown together, then by row.
struct RoleAnimationEvents {
    /// A blow that healed the one who struck.
    struct Heal {
        int Segment = 0;  ///< the blow
        int Row = 0;
        int Healed = 0;
        int LastHp = 0;
    };

    Entity* Role = nullptr;
    std::vector<std::vector<int>> TargetRolePos;
    class BG_Skill* BG_Skill = nullptr;
    std::vector<std::vector<Vector2>> Results;
    int TotalLevel = 0;
    std::vector<std::vector<int>> LastHp;
    /// For each effect of the skill, in order, the segment that shows it; -1: nothing to show. Shorter than the
    /// skill's list when the skill ended early.
    std::vector<int> EffectSegments;
    std::vector<Heal> LifeStolen;
    std::vector<Redirection> Redirected;
    void Tell(EventText& text) const;
};

/// Damage that an ultimate leads to another role, which takes it now. The answer is what that role has lost.
struct TakeDamageEvents {
    Entity* PassiveRole = nullptr;
    int DamageValue = 0;
    int HpLost = 0;
    int ShieldLost = 0;
    void Tell(EventText& text) const { text("PassiveRole", RoleText(PassiveRole))("DamageValue", DamageValue); }
};

/// The main role has lost hit points.
struct PlayerInjuredEvent {
    int Value = 0;
    void Tell(EventText& text) const { text("Value", Value); }
};

/// Somebody died. When a waiting role stepped in, it names that one, which now stands in the same place.
struct RoleDeathEvents {
    Entity* Role = nullptr;
    void Tell(EventText& text) const { text("Role", RoleText(Role)); }
};

/// A role's intent has been worked out anew. Whoever shows it later keeps a copy.
struct RoleUpdatePrediction {
    Entity* Role = nullptr;
    const Components::PredictionTable& Predictions;
    void Tell(EventText& text) const;
};

struct RoleChangePrediction {
    Entity* Role = nullptr;
    void Tell(EventText& text) const { text("Role", RoleText(Role)); }
};

/// Asks a role to choose its action again.
struct RoleRerollAi {
    Entity* Role = nullptr;
    void Tell(EventText& text) const { text("Role", RoleText(Role)); }
};

}  // namespace Events

namespace Systems {

/// A role's widget tells how its hit points are shown. The first one for a position holds for the whole battle.
struct UpdateHpCallback {
    int Position = 0;
    std::function<void(int)> Callback;
    void Tell(EventText& text) const { text("Position", Position); }
};

/// The bar of hit points at a position moves. It moves in no other way.
struct ChangeHp {
    int Position = 0;
    int CurrentHp = 0;
    void Tell(EventText& text) const { text("Position", Position)("CurrentHp", CurrentHp); }
};

/// Buffs have changed: the bars of buffs follow in their turn.
struct BuffUIInfo {
    InfluenceList Influences;
    void Tell(EventText& text) const { text("Influences", Influences); }
};

}  // namespace Systems

}  // namespace Tessaryn::Oathvane::Game::Battlefield
