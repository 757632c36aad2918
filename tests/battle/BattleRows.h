#pragma once
#include <optional>
#include <vector>

#include "tables/BG_Buff.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"
#include "tables/BG_UltimateSkill.h"

/// Rows for battles, in the few words that a case needs. What isn't said is harmless: a skill strikes one enemy once, a
/// buff lasts until somebody takes it away.
namespace Tessaryn::Oathvane::Game::Battlefield {

using Does = SkillEffectType;
using On = SkillTargetType;

/// Something that a skill or a buff does: `{.does = Does::Shield, .amount = 6, .on = On::Self}`.
struct Deed {
    Does does = Does::Damage;
    int amount = 0;
    std::optional<int> most = {};  ///< for a range from `amount` on
    On on = On::EnemySingle;
    int hits = 1;
    float factor = 0;
    QList<BG_Buff*> buffs = {};
    BuffType kind = BuffType::Buff;  ///< for effects on all buffs of one kind
    BG_Buff* from = nullptr;         ///< one buff turned into another
    BG_Buff* into = nullptr;
    QList<BG_Skill*> skills = {};
    SkillType type = SkillType::Null;
    bool consumes = false;
    QString tree = {};
    TimePoints at = TimePoints::Null;
};
using Deeds = std::vector<Deed>;

struct CardTraits {
    int costs = 1;
    SkillType type = SkillType::Attack;
    QList<HandCardType> keywords = {};
    QString tree = {};
};
/// A skill that enemies and mates use as well as cards. It is aimed as its first deed asks.
BG_Skill& NewSkill(const QString& name, const Deeds& deeds, const CardTraits& traits = {});

struct BuffTraits {
    BuffType type = BuffType::Buff;
    int most = 99;
    int priority = 0;
    TimePoints spendsAt = TimePoints::Null;
    CostLayerType spends = CostLayerType::Single;

    Deeds rightNow = {};
    Deeds onAttack = {};
    Deeds beAttacked = {};
    Deeds roundStart = {};
    Deeds roundEnd = {};
    Deeds campRoundStart = {};
    Deeds getHurt = {};
    Deeds getDebuff = {};

    int turnsAt = 0;  ///< layers at which it becomes something else
    TimePoints turnsWhen = TimePoints::OnLayerAdd;
    Deeds turnsInto = {};
};
BG_Buff& NewBuff(const QString& name, const BuffTraits& traits);

struct RoleTraits {
    NpcTypes type = NpcTypes::Trash;
    std::vector<std::pair<BG_Buff*, int>> buffs = {};  ///< from the start
    std::vector<int> weights = {};                     ///< for a group of each skill; without them all are one group
    QString comboTree = {};
    TimePoints comboAt = TimePoints::Null;
    ComboType counts = ComboType::Null;
};
BG_Role& NewRole(const QString& name, int hitPoints, const QList<BG_Skill*>& skills, const RoleTraits& traits = {});

/// Empties the database and puts a run into it, on its second day and without a quest: a hero of 100 hit points with
/// three energy a round, no cards yet, and an ultimate at 100 rage.
void BeginRun(const QString& seed = QStringLiteral("Oathvane"));
void SetHero(int hitPoints, const QList<BG_Skill*>& deck);
void SetUltimate(UltimateType type, int rage);
/// A mate of the run who goes to battle.
BG_Mates& AddMate(BG_Role& role, int position);
void SetEnemies(const QList<BG_Role*>& enemies, const QList<BG_Role*>& lentPartners = {});

}  // namespace Tessaryn::Oathvane::Game::Battlefield
