#pragma once
#include "battle/rules/trees/BattleTreeTasks.h"
#include "tables/BG_Buff.h"
#include "tables/BG_Skill.h"

/// What trees can do. Parameters are named as in content.
namespace Tessaryn::Oathvane::Game::Battlefield::Actions {

enum class ComboLevel { Junior = 0, Senior = 1 };
const EnumInfo& InfoOf(ComboLevel);

/// Adds to damage, shields, draws, costs, healing or gold. 0 leaves a value as it is. The four that add up stop at
/// their `…Max`; -999 sets them back to 0.
struct ValuesCorrectionAction : Action {
    float DamageCorrection = 0;
    int DrawCardCorrection = 0;
    float CuringCorrection = 0;
    int GoldCorrection = 0;
    int CostCorrection = 0;
    int RoundDamageAddCorrection = 0, RoundDamageAddCorrectionMax = 0;
    int RoundShieldAddCorrection = 0, RoundShieldAddCorrectionMax = 0;
    int BattleDamageAddCorrection = 0, BattleDamageAddCorrectionMax = 0;
    int BattleShieldAddCorrection = 0, BattleShieldAddCorrectionMax = 0;
    QMap<QString, float> Corrections;  ///< by kind; nothing comes of them
    void Act(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override;
};

/// Makes the mate's next action its combo.
struct ChangeAIAction : Action {
    ComboLevel Level = ComboLevel::Junior;
    void Act(BattleTreeContext& run) const override;
    bool SpendsCharge() const override { return false; }
    void Describe(TreeParameters& file) override { file("Level", Level); }
};

struct AddBuffAction : Action {
    ActionTargetType TargetType = ActionTargetType::Null;
    TreeRow<BG_Buff> BuffID;
    int Layer = 0;
    void Act(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("TargetType", TargetType)("BuffID", BuffID)("Layer", Layer); }
};

/// The role releases a skill, without a chosen target.
struct ReleasedSkillAction : Action {
    TreeRow<BG_Skill> SkillID;
    void Act(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("SkillID", SkillID); }
};

/// Damage, healing (`Curing`) or a shield of exactly that value.
struct BaseDataAction : Action {
    ActionTargetType TargetType = ActionTargetType::Null;
    SkillEffectType ValueType = SkillEffectType::Null;
    int Value = 0;
    void Act(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override {
        file("TargetType", TargetType)("ValueType", ValueType)("Value", Value);
    }
};

/// The player keeps unspent energy for the next round.
struct RetainCostAction : Action {
    void Act(BattleTreeContext& run) const override;
};

struct IncreaseCostAction : Action {
    int Value = 0;
    bool NeedRetain = false;  ///< nothing comes of it: `RetainCostAction` keeps energy
    void Act(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("Value", Value).Optional("NeedRetain", NeedRetain); }
};

struct DrawCardAction : Action {
    int Number = 0;
    void Act(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("Number", Number); }
};

/// In the tree of a skill: which of its effect levels acts now.
struct ChangeSkillGroupAction : Action {
    int Level = 0;
    void Act(BattleTreeContext& run) const override;
    bool SpendsCharge() const override { return false; }
    void Describe(TreeParameters& file) override { file("Level", Level); }
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Actions
