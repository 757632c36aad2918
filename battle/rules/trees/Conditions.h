#pragma once
#include "battle/rules/trees/BattleTreeTasks.h"
#include "tables/BG_Buff.h"

/// What trees can ask. Parameters are named as in content.
namespace Tessaryn::Oathvane::Game::Battlefield::Conditions {

enum class CompareMode { Equal = 0, Unequal = 1, MoreThan = 2, LessThan = 3, NoMoreThan = 4, NoLessThan = 5 };
const EnumInfo& InfoOf(CompareMode);

// --- Of the role that acts

/// Compares its hit points with its maximum.
struct HPPercentCompare : Condition {
    CompareMode Mode = CompareMode::Equal;
    float HpPercent = 0;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("Mode", Mode)("HpPercent", HpPercent); }
};

/// The mate has counted far enough for a combo.
struct ComboTriggerCount : Condition {
    ComboType type = ComboType::Null;
    int count = 0;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("type", type)("count", count); }
};

/// The latest moment of the battle is this one, and the role's own.
struct Timepoint : Condition {
    TimePoints TimePoint = TimePoints::Null;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("TimePoint", TimePoint); }
};

/// The latest moment is that of a role of the other side. (For trees that wait for a death.)
struct MateDie : Condition {
    bool Holds(BattleTreeContext& run) const override;
};

/// The effect that is being carried out aims at somebody with that buff.
struct TargetHasDebuff : Condition {
    TreeRow<BG_Buff> BuffID;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("BuffID", BuffID); }
};

// --- Of the player's cards

/// So many cards of a type were played since it held last. -1: at least one.
struct PlayCount : Condition {
    SkillType type = SkillType::Null;
    int Count = 0;

protected:
    bool Holds(BattleTreeContext& run, HolyRelicCountType counter, bool isRoundEndClear) const;
};
struct OneRoundPlayCardCount : PlayCount {
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("type", type)("Count", Count); }
};
/// Counts through the whole battle. With the type `NULL` it counts cards that give buffs, or debuffs.
struct OneBattlePlayCardCount : PlayCount {
    enum BuffType BuffType = {};
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("type", type)("Count", Count).Optional("BuffType", BuffType); }
};

/// The card that is played is of that type.
struct PlayCardType : Condition {
    SkillType type = SkillType::Null;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("type", type); }
};

/// It is the first card of this round.
struct IsFirstPlayCard : Condition {
    bool Holds(BattleTreeContext& run) const override;
};

struct CardTopIsOneType : Condition {
    SkillType type = SkillType::Null;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("type", type); }
};

/// Also with an empty hand.
struct IsAllOneTypeCard : Condition {
    SkillType type = SkillType::Null;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("type", type); }
};

struct HasnotOneTypeCard : Condition {
    SkillType type = SkillType::Null;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("type", type); }
};

struct HandCardCount : Condition {
    int Count = 0;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("Count", Count); }
};

struct CurCostValue : Condition {
    int value = 0;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("value", value); }
};

// --- Of the battle

/// It may still happen in this battle; each yes uses up one time.
struct TriggerCount : Condition {
    HolyRelicCountType type = HolyRelicCountType::Null;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("type", type); }
};

struct RoundCount : Condition {
    int Count = 0;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("Count", Count); }
};

struct IsPlayerRoundCondition : Condition {
    bool Holds(BattleTreeContext& run) const override;
};

struct MatesCount : Condition {
    int Count = 0;
    bool Holds(BattleTreeContext& run) const override;
    void Describe(TreeParameters& file) override { file("Count", Count); }
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Conditions
