#include "run/profile/CultivateService.h"

#include <gtest/gtest.h>

#include "engine/kernel/Log.h"
#include "tables/BG_SystemData.h"
#include "tables/BG_TalentGrow.h"
#include "tests/run/SmallGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

struct Talents : testing::Test {
    SmallGame game;
    BG_Role& maid = BG_Role::NewEntity();
    QStringList errors;
    LogCatcher catcher{[this](const QString& line, bool isError) {
        if (isError) errors += line;
    }};

    Talents() { game.saves->Load(); }

    BG_Talent& Add(TalentType type, BG_Role* role, const QList<float>& effects) {
        BG_Talent& talent = BG_Talent::NewEntity();
        talent.f_Type(type);
        talent.f_ConnectedRole(role);
        talent.f_BelongedTree(role ? BelongedTree::Custom : BelongedTree::Battle);
        for (int i = 0; i < effects.size(); ++i) {
            BG_TalentGrow& growth = BG_TalentGrow::NewEntity(talent);
            growth.f_Level(i + 1);
            growth.f_EffectValue(effects[i]);
        }
        return talent;
    }
};

}  // namespace

TEST_F(Talents, OfARoleCountOnlyWhileItLeadsTheRun) {
    const auto type = TalentType::Extra_Damage;
    game.talents->UnlockTalent(Add(type, &maid, {100}));
    game.talents->UnlockTalent(Add(type, game.hero, {0.5}));
    BG_Talent& common = Add(type, nullptr, {0.25, 0.75});
    EXPECT_TRUE(game.talents->UnlockTalent(common));
    EXPECT_FALSE(game.talents->UnlockTalent(common));
    game.talents->HasTalent(common)->f_TalentLevel(2);

    EXPECT_EQ(game.talents->GetTalentEffect(type), 0.75f) << "without a run only the common one";
    EXPECT_EQ(errors.size(), 2);
    game.NewRun();
    EXPECT_EQ(game.talents->GetTalentEffect(type), 1.25f);
    EXPECT_EQ(game.talents->GetTalentEffect(type, &maid), 100.75f);
    EXPECT_EQ(game.talents->HasTalent(type)->f_UnlockTalent()->f_ConnectedRole(), game.hero);
    EXPECT_EQ(game.talents->HasTalent(type, nullptr)->f_UnlockTalent(), &common);
    EXPECT_EQ(game.talents->HasTalent(TalentType::Shield_Keep), nullptr);

    game.saves->Save();
    game.saves->Load();
    EXPECT_EQ(game.talents->GetTalentEffect(type), 1.25f) << "found again after a load";
}

TEST_F(Talents, AreLeftOutAtALevelThatTheyLack) {
    BG_Talent& talent = Add(TalentType::Shield_Keep, nullptr, {5, 0, 7});
    talent.f_TalentGrow()[1]->Delete();
    game.talents->UnlockTalent(talent);
    game.talents->HasTalent(talent)->f_TalentLevel(2);
    EXPECT_EQ(game.talents->GetTalentEffect(TalentType::Shield_Keep), 0);
    EXPECT_EQ(errors, QStringList(QStringLiteral("天赋未找到对应等级")));
}

TEST_F(Talents, AreLearnedForMedals) {
    BG_Talent& root = Add(TalentType::Boss_ExtraDraw, nullptr, {1});
    BG_Talent& talent = Add(TalentType::Shield_Keep, nullptr, {5, 7});
    talent.f_Condition_Add(&root);
    talent.f_TalentGrow()[0]->f_CostMoney(3);
    talent.f_TalentGrow()[1]->f_CostMoney(4);
    BG_SystemData& profile = BG_SystemData::GetEntity(0);
    Project::Services::CultivateService::TalentState state{&talent, nullptr};
    profile.f_MedalNum(6);
    EXPECT_FALSE(game.talents->Learn(state)) << "another one comes before it";
    game.talents->UnlockTalent(root);
    EXPECT_TRUE(game.talents->Learn(state));
    EXPECT_EQ(state.second, game.talents->HasTalent(talent));
    EXPECT_FALSE(game.talents->Learn(state)) << "one medal is missing";
    profile.f_MedalNum(9);
    EXPECT_TRUE(game.talents->Learn(state));
    EXPECT_FALSE(game.talents->Learn(state)) << "there is no third level";
    EXPECT_EQ(state.second->f_TalentLevel(), 2);
    EXPECT_EQ(profile.f_MedalNum(), 5);
}

TEST_F(Talents, StandInTrees) {
    BG_Talent& root = Add(TalentType::Shield_Keep, nullptr, {1});
    BG_Talent& leaf = Add(TalentType::Boss_ExtraDraw, nullptr, {1});
    Add(TalentType::DefaultHolyRelic, &maid, {1});
    leaf.f_Condition_Add(&root);
    EXPECT_TRUE(game.talents->IsTalentConditionCompleted(root));
    EXPECT_FALSE(game.talents->IsTalentConditionCompleted(leaf));
    game.talents->UnlockTalent(root);
    EXPECT_TRUE(game.talents->IsTalentConditionCompleted(leaf));

    using States = QList<Project::Services::CultivateService::TalentState>;
    EXPECT_EQ(game.talents->GetTypeTalents(BelongedTree::Battle),
              States({{&root, game.talents->HasTalent(root)}, {&leaf, nullptr}}));
    EXPECT_FALSE(game.talents->GetTypeTalents(BelongedTree::Custom));
    EXPECT_EQ(game.talents->GetTypeTalents(maid).size(), 1);
    EXPECT_EQ(game.talents->GetAllMainRole(), QList<BG_Role*>({game.hero, &maid}));
}
