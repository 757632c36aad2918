#include <gtest/gtest.h>

#include "engine/kernel/Log.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_Language.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Player.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Project::Database;

namespace {

struct Rows : testing::Test {
    EmptyDatabase database;
};

}  // namespace

TEST_F(Rows, MoveUpWhenAnEarlierOneGoesAndKeepTheirAddress) {
    BG_Skill& first = BG_Skill::NewEntity();
    BG_Skill& second = BG_Skill::NewEntity();
    BG_Skill& third = BG_Skill::NewEntity();
    third.f_costs(3);
    second.f_costs(2);
    second.Delete();
    EXPECT_EQ(third.Index(), 1);
    EXPECT_EQ(&BG_Skill::GetEntity(1), &third);
    EXPECT_EQ(BG_Skill::GetEntity(second.Id()), nullptr);
    EXPECT_EQ(second.f_costs(), 2) << "a deleted row keeps its last values";
    EXPECT_THROW(second.f_costs(1), Fault);
    EXPECT_EQ(BG_Skill::NewEntity().Index(), 2);
    EXPECT_EQ(first.Index(), 0);
    EXPECT_THROW(BG_Skill::GetEntity(3), Fault);

    BG_Skill& again = BG_Skill::NewEntity(second.Id());
    EXPECT_EQ(&again, &second);
    EXPECT_EQ(again.f_costs(), 0);
    EXPECT_EQ(again.Index(), 3);
}

TEST_F(Rows, NestedRowsStandInTheOrderOfTheirTable) {
    BG_Player& player = BG_Player::NewEntity();
    BG_Mates& early = BG_Mates::NewEntity();
    BG_Mates& late = BG_Mates::NewEntity();
    BG_ComboCount& count = BG_ComboCount::NewEntity(early);
    late.f_Player(&player);
    early.f_Player(&player);
    early.f_Player(&player);
    EXPECT_EQ(player.f_Mates(), QList({&early, &late}));
    EXPECT_EQ(BG_ComboCount::CountEntities(), 1);
    player.Delete();
    EXPECT_TRUE(early.IsDeleted() && late.IsDeleted() && count.IsDeleted());
    EXPECT_EQ(BG_Mates::CountEntities(), 0);
}

TEST_F(Rows, HandOutTheirRelationsAsCopiesAndTheirPlainListsThemselves) {
    BG_BasicData& data = BG_BasicData::NewEntity();
    BG_Skill& hew = BG_Skill::NewEntity();
    BG_Skill& ward = BG_Skill::NewEntity();
    data.f_Skill_Add(&hew);
    data.f_Skill_Add(&ward);
    data.f_Skill_Add(&hew);
    QList<BG_Skill*> deck = data.f_Skill();
    deck.clear();
    EXPECT_EQ(data.f_Skill(), QList({&hew, &ward, &hew}));
    data.f_Skill_Remove(&hew);
    EXPECT_EQ(data.f_Skill(), QList({&ward}));
    EXPECT_THROW(data.f_Skill_Add(nullptr), Fault);
    EXPECT_THROW(data.f_Skill_Remove(nullptr), Fault);

    EXPECT_FALSE(data.f_StoreSold());
    EXPECT_THROW(data.f_StoreSold()->append(1), Fault);
    IntList sold;
    Shared<IntList> given(sold);
    data.f_StoreSold(given);
    given->append(4);
    EXPECT_EQ(*data.f_StoreSold(), IntList({4}));

    ward.Delete();
    EXPECT_TRUE(data.f_Skill().isEmpty()) << "a list leaves out what is gone";
}
