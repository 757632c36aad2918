#pragma once
#include "engine/kernel/Random.h"
#include "tests/battle/BattleTest.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Battles that nobody would design: cards, buffs, enemies, mates and relics put together at random from everything
/// that content may use, within its rules. Enemies grow stronger with every round, so each battle ends.
class InventedBattles {
public:
    explicit InventedBattles(BattleRunner& battles) : battles(battles) {}

    /// Fills the run and the enemy group anew.
    void Invent(std::uint64_t seed);

private:
    int Roll(int below) { return random.Range(0, below); }
    template <class Value>
    Value OneOf(const std::vector<Value>& values) {
        return values[Roll(int(values.size()))];
    }

    void InventBuffs();
    Deed InventDeed(SkillTargetType single, bool isCard);
    BG_Skill& InventSkill(const QString& name, bool isCard);
    BG_Role& InventEnemy(int number);
    QString InventTree(const QString& name);
    void InventRelics();

    BattleRunner& battles;
    RandomSource random;
    QList<BG_Buff*> buffs, debuffs;
    QList<BG_Skill*> cards;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
