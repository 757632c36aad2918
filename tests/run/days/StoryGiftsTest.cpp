#include <gmock/gmock.h>

#include "run/days/StoryGifts.h"
#include "tables/BG_AGame.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_StoryAward.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

using Project::Events::AwardInfo;
using Project::Events::AwardType;
using testing::ElementsAre;

class StoryGifts : public RunStart {
protected:
    StoryGifts() { Begin(); }
    std::vector<AwardType> Given() {
        std::vector<AwardType> types;
        for (const AwardInfo& gift : gifts.Of(award.Id().Text(), {})) types.push_back(gift.type);
        return types;
    }

    Project::Services::StoryGifts gifts{game.events, items};
    BG_StoryAward& award = BG_StoryAward::NewEntity();
};

TEST_F(StoryGifts, LeaveOutWhomAndWhatTheRunHasHad) {
    award.f_CampForceAdd(-5);
    award.f_HpAdd(3);
    award.f_Mate(&Mate("Bran"));
    award.f_HolyRelic(&Make<BG_HolyRelic>("Horn"));
    EXPECT_THAT(Given(), ElementsAre(AwardType::Hp, AwardType::Mate, AwardType::HolyRelic, AwardType::CampFrance));
    for (const AwardInfo& gift : gifts.Of(award.Id().Text(), {})) EXPECT_TRUE(gifts.Grant(gift));
    Player().f_ActiveHolyRelic().first()->Delete();  // given up for another
    EXPECT_THAT(Given(), ElementsAre(AwardType::Hp, AwardType::CampFrance));
}

TEST_F(StoryGifts, MoveOneCrownsForceOnly) {
    gifts.Grant({.type = AwardType::CampEngland, .amount = 130});
    gifts.Grant({.type = AwardType::CampFrance, .amount = -10});
    EXPECT_EQ(Battlefield::Run::Stage().f_EnglandForce(), 230);
    EXPECT_EQ(Battlefield::Run::Stage().f_FranceForce(), 90);
}

TEST_F(StoryGifts, WaitWhereThereIsNoRoom) {
    for (int i = 0; i < 9; ++i) BG_ActiveHolyRelic::NewEntity(Player()).f_Relic(&Make<BG_HolyRelic>("Bead"));
    for (int i = 0; i < 6; ++i) items.GetMateItem(Mate("Somebody"));
    EXPECT_FALSE(gifts.Grant({.type = AwardType::HolyRelic, .relic = &Make<BG_HolyRelic>("Horn")}));
    EXPECT_FALSE(gifts.Grant({.type = AwardType::Mate, .role = &Mate("Bran")}));
    EXPECT_EQ(Player().f_ActiveHolyRelic().size(), 9);
    EXPECT_EQ(Player().f_Mates().size(), 6);
}

}  // namespace Tessaryn::Oathvane::Game
