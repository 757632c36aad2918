#include "battle/headless/BattleScript.h"
#include "run/Run.h"
#include "run/save/PathConst.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_Pub.h"
#include "tables/BG_SkillConfig.h"
#include "tables/BG_Statistics.h"
#include "tables/BG_Store.h"
#include "tests/battle/BattleTest.h"

#include <QTemporaryDir>

// Battles as a written script leads them.

namespace Tessaryn::Oathvane::Game::Battlefield {

class Script : public BattleTest {
protected:
    Script() {
        Project::Const::PathConst::UseFolder(folder.path());
        BG_Pub::NewEntity();
        BG_Store::NewEntity();
        BG_Doctor::NewEntity();
        BG_SkillConfig::NewEntity(BG_GameConfig::GetEntity(0));
        BG_Statistics::NewEntity(Run::System());
        NewRole("Wulfric", 60, {}, {.type = NpcTypes::MainRole})
            .f_UltimateSkill(Run::BasicData().f_MainRole()->f_UltimateSkill());
        NewRole("Ada", 30, {&bolt});
        SetEnemies({&NewRole("Wolf", 20, {&bolt})});
        BG_EnemyGroup::GetEntity(0).f_name("Pack");
    }
    /// Why a step can't be done.
    template <class Step>
    std::string Refusal(Step&& step) {
        try {
            step();
            return "";
        } catch (const Fault& fault) {
            return fault.what();
        }
    }

    QTemporaryDir folder;
    BG_Skill& strike = NewSkill("Strike", {{.amount = 6}});
    BG_Skill& guard = NewSkill("Guard", {{.does = Does::Shield, .amount = 4, .on = On::Self}});
    BG_Skill& bolt = NewSkill("Bolt", {{.amount = 2, .on = On::EnemyAll}});
    BattleScript script{battles};
};

TEST_F(Script, LeadsThroughABattle) {
    EXPECT_EQ(Refusal([&] { script.State(); }), "there is no battle");
    EXPECT_EQ(Refusal([&] { script.Battle({"Flock"}); }), "BG_EnemyGroup has no row Flock");
    script.Battle({"Pack", "hero", "Wulfric", "deck", "Strike", "Guard", "Strike", "mates", "Ada"});
    script.Play({"Strike", "on", "5"});
    script.Play({"Guard"});
    EXPECT_EQ(script.State().join('\n').toStdString(),
              "1 Wulfric 60/60 shield 4\n"
              "2 Ada 30/30, means to Bolt 5\n"
              "5 Wolf 14/20, means to Bolt 1 2\n"
              "hand: Strike\n"
              "draw 0, discarded 2, consumed 0\n"
              "energy 1, rage 10 %");
    EXPECT_EQ(Refusal([&] { script.Play({"Guard"}); }), "Guard is not in the hand");
    EXPECT_EQ(Refusal([&] { script.Play({"Strike"}); }), "Strike must be aimed at a position");
    EXPECT_EQ(Refusal([&] { script.Play({"Strike", "on", "2"}); }), "Strike can't be aimed at position 2");
    EXPECT_EQ(Refusal([&] { script.Ultimate({}); }), "the rage is at 10 %");
    script.EndTurn();
    EXPECT_EQ(script.State().first().toStdString(), "1 Wulfric 60/60") << "the shield took the blow, and is gone";
    EXPECT_EQ(script.State()[2].section(',', 0, 0).toStdString(), "5 Wolf 12/20");
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
