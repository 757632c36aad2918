#include "run/camp/CampDeeds.h"
#include "run/chance/RandomService.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_AllHolyRelic.h"
#include "tables/BG_AllMatePool.h"
#include "tables/BG_AllSkill.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_DiscountWeight.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_MateQuality.h"
#include "tables/BG_Mates.h"
#include "tables/BG_RelicQualityWeight.h"
#include "tables/BG_SkillQualityWeight.h"
#include "tables/BG_TypeWeight.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

using World::Services::CampDeeds;
using World::Services::StoreDataService;

/// A trader with twelve cards and three relics at two levels, and a mercenary with five people.
class CampTrade : public RunStart {
public:
    CampTrade() {
        for (BG_Store* old : BG_Store::FindEntities()) old->Delete();
        for (BG_Pub* old : BG_Pub::FindEntities()) old->Delete();
        QList<BG_Skill*> cards;
        for (int i = 0; i < 12; ++i) {
            BG_Skill& card = Card("Sold");
            card.f_Quality(i < 6 ? NpcQuality::White : NpcQuality::Green);
            card.f_Price(30);
            cards += &card;
        }
        QList<BG_HolyRelic*> relics;
        for (int i = 0; i < 3; ++i) {
            BG_HolyRelic& relic = Make<BG_HolyRelic>("Tooth");
            relic.f_Quality(NpcQuality::White);
            relic.f_RelicPriceGold(50);
            relic.f_ExclusiveRole({game.hero});
            relics += &relic;
        }
        QList<BG_Role*> people;
        for (int i = 0; i < 5; ++i) {
            BG_Role& role = Mate("ForHire");
            role.f_NpcQuality(NpcQuality::Green);
            role.f_Price(40);
            people += &role;
        }
        auto& drops = MakeIn<BG_CardDropInfo>(*game.hero);
        drops.f_Level(0);
        drops.f_CardDrops(cards);
        for (int level = 1; level <= 2; ++level) {
            BG_Store& store = BG_Store::NewEntity();
            store.f_Level(level);
            store.f_AddCount(level == 1 ? 4 : 1);
            store.f_LevelUpPrice(60);
            store.f_RefreshPrice(15);
            MakeIn<BG_AllSkill>(store).f_Skill(cards);
            MakeIn<BG_AllHolyRelic>(store).f_HolyRelic(relics);
            MakeIn<BG_SkillQualityWeight>(store).f_Weight(1);
            MakeIn<BG_RelicQualityWeight>(store).f_Weight(1);
            weights += &MakeIn<BG_TypeWeight>(store);
            weights.last()->f_Type(CardType::Skill);
            weights.last()->f_Weight(10);
            BG_DiscountWeight& discount = MakeIn<BG_DiscountWeight>(store);
            discount.f_DiscountWeight(DiscountWeight::Nine);
            discount.f_Weight(1);
            BG_Pub& pub = BG_Pub::NewEntity();
            pub.f_PubLevel(level);
            pub.f_AddCount(level == 1 ? 2 : 1);
            pub.f_LevelUPCost(50);
            pub.f_RefreshCost(10);
            MakeIn<BG_AllMatePool>(pub).f_MatePool(people);
            BG_MateQuality& quality = MakeIn<BG_MateQuality>(pub);
            quality.f_Quality(NpcQuality::Green);
            quality.f_Weight(1);
        }
        Begin();
        Data().f_Money(200);
    }

    void SellRelicsOnly() {
        for (BG_TypeWeight* weight : weights) weight->f_Weight(0);
    }

    Project::Services::LessonState lessons;
    QList<BG_TypeWeight*> weights;
};

TEST_F(CampTrade, OffersTheSameGoodsAllDayAndRememberedLevels) {
    StoreDataService stock(*game.talents, lessons);
    const auto first = *stock.GetStoreResult().CardInfos;
    ASSERT_EQ(first.size(), 4);
    EXPECT_EQ(QSet<BGId>(first.begin(), first.end()).size(), 4) << "nothing twice";
    EXPECT_EQ(*stock.GetStoreResult().CardInfos, first);
    EXPECT_EQ(Data().f_Money(), 200);

    // A gift adds goods behind those that are there; there is no third level.
    CampDeeds deeds(stock, items, game.events, *game.saves);
    EXPECT_TRUE(deeds.GiveToTrader());
    EXPECT_EQ(Data().f_Money(), 140);
    const auto extended = *stock.GetStoreResult().CardInfos;
    ASSERT_EQ(extended.size(), 5);
    EXPECT_EQ(extended.first(4), first);
    EXPECT_FALSE(deeds.GiveToTrader());
    stock.GetStoreLevelUp();
    EXPECT_EQ(Data().f_Money(), 140);
    EXPECT_EQ(Data().f_StoreLevel()->f_Level(), 2);

    EXPECT_EQ(StoreDataService(*game.talents, lessons).GetStoreResult().CardInfos->size(), 5);
}

TEST_F(CampTrade, KeepsTheOffersWhenADayIsContinued) {
    Project::Services::StatisticsService::RecordOnDayStart(true, true, false, false);
    const auto begin = [] { Battlefield::Services::RandomService::UpdataDaySeeds(1); };
    begin();
    StoreDataService stock(*game.talents, lessons);
    const auto old = *stock.GetStoreResult().CardInfos;
    stock.GetPubResult();
    CampDeeds deeds(stock, items, game.events, *game.saves);
    const auto people = deeds.RenewMates();
    deeds.RenewGoods();
    // Neither what was bought nor a better acquaintance changes what else there is.
    deeds.BuyGoods(1, 30);
    deeds.Hire(0, *BG_Role::GetEntity(people[0]));
    deeds.GiveToTrader();
    const auto goods = *stock.GetStoreResult().CardInfos;
    EXPECT_NE(goods, old);

    begin();
    StoreDataService again(*game.talents, lessons);
    EXPECT_EQ(*again.GetStoreResult().CardInfos, goods);
    EXPECT_EQ(again.GetPubResult(), people);
    // Nobody pays for what he has seen already.
    CampDeeds(again, items, game.events, *game.saves).RenewGoods();
    EXPECT_NE(*again.GetStoreResult().CardInfos, old);
    EXPECT_NE(*again.GetStoreResult().CardInfos, goods);
}

TEST_F(CampTrade, BringsNobodyTwiceForAGiftOnAContinuedDay) {
    StoreDataService(*game.talents, lessons).GetPubResult();
    StoreDataService again(*game.talents, lessons);
    StoreDataService::NextPub(*again.nowPub)->f_AddCount(9);
    again.GetPubLevelUp();
    EXPECT_EQ(again.GetPubResult().size(), 5) << "everybody, once";
}

TEST_F(CampTrade, ReducesGoodsThatWereThereBeforeTheTalent) {
    StoreDataService(*game.talents, lessons).GetStoreResult();
    Talent(TalentType::Unlock_PubSale);
    EXPECT_EQ(StoreDataService(*game.talents, lessons).GetStoreResult().PriceOf(0), 27);
}

TEST_F(CampTrade, SellsWhatIsLeftWhenAQualityHasRunOut) {
    SellRelicsOnly();
    StoreDataService stock(*game.talents, lessons);
    // Three relics for four places: the last one stays closed.
    EXPECT_EQ(stock.GetStoreResult().CardInfos->size(), 3);
    EXPECT_EQ(stock.GetStoreResult().PriceOf(0), 50);
    EXPECT_EQ(stock.GetStoreResult().PriceOf(3), 0);
}

TEST_F(CampTrade, GivesAndTakesWithinOneCall) {
    Talent(TalentType::EveryDay_ExtraMoney, 5);
    Talent(TalentType::Unlock_PubSale);
    StoreDataService stock(*game.talents, lessons);
    CampDeeds deeds(stock, items, game.events, *game.saves);
    EXPECT_EQ(stock.GetStoreResult().PriceOf(0), 27);
    const auto deck = Data().f_Skill().size();
    deeds.BuyGoods(0, stock.GetStoreResult().PriceOf(0));
    EXPECT_EQ(Data().f_Skill().size(), deck + 1);
    EXPECT_EQ(Data().f_Money(), 173);
    EXPECT_EQ(*Data().f_StoreSold(), IntList{0});
    EXPECT_EQ(Player().f_TalentActived(), QList{TalentType::EveryDay_ExtraMoney});
    deeds.RenewGoods();
    EXPECT_EQ(Data().f_Money(), 158);
    EXPECT_TRUE(Data().f_StoreSold()->isEmpty());

    SellRelicsOnly();
    for (int held = 0; held < 9; ++held) BG_ActiveHolyRelic::NewEntity(Player());
    deeds.RenewGoods();
    const auto bought = deeds.BuyGoods(0, 50);
    EXPECT_TRUE(bought.waitingRelic) << "a tenth has to wait";
    EXPECT_EQ(Data().f_Money(), 93);
    EXPECT_EQ(Player().f_ActiveHolyRelic().size(), 9);
}

TEST_F(CampTrade, SellsNoRelicThatTheRunHasFoundMeanwhile) {
    SellRelicsOnly();
    StoreDataService stock(*game.talents, lessons);
    const CampDeeds deeds(stock, items, game.events, *game.saves);
    BG_HolyRelic* relic = BG_HolyRelic::GetEntity(stock.GetStoreResult().CardInfos->at(1));
    EXPECT_FALSE(deeds.IsSold(1));
    game.events.Publish(Project::Events::GetHolyRelicEvent{relic});
    EXPECT_TRUE(deeds.IsSold(1));
    EXPECT_FALSE(deeds.IsSold(0));
    EXPECT_FALSE(deeds.IsSold(3)) << "nothing is there";
}

TEST_F(CampTrade, LetsPeopleBeHired) {
    StoreDataService stock(*game.talents, lessons);
    CampDeeds deeds(stock, items, game.events, *game.saves);
    const QList<BGId> offers = stock.GetPubResult();
    ASSERT_EQ(offers.size(), 2);
    EXPECT_EQ(stock.GetPubLock(), (QMap<int, int>{{2, 2}}));
    EXPECT_FALSE(deeds.Hire(1, *BG_Role::GetEntity(offers[1])).waitingMate);
    EXPECT_EQ(stock.GetPubResult(), (QList<BGId>{offers[0], BGId()}));
    EXPECT_EQ(Data().f_Money(), 160);
    EXPECT_EQ(*Data().f_PubSold(), IntList{1});
    for (const BGId& offer : deeds.RenewMates()) EXPECT_NE(offer, offers[1]) << "already in the team";
    EXPECT_TRUE(deeds.GiveToMercenary());
    EXPECT_EQ(stock.GetPubResult().size(), 3);
}

TEST_F(CampTrade, BringsBackAndPlacesMates) {
    BG_Doctor& doctor = BG_Doctor::GetEntity(0);
    doctor.f_RescueAdd(0.5F);
    doctor.f_RescueCostAdd(30);
    Data().f_RescueCost(60);
    BG_Mates& friar = items.NewMate(Mate("Friar", 41, NpcTypes::NPC), MatesStatus::GoToBattle, MatesType::NPC, 2);
    BG_Mates& hound = items.NewMate(Mate("Hound"), MatesStatus::InCamp, MatesType::Normal, 0);
    for (BG_Mates* mate : {&friar, &hound}) mate->f_Player(&Player());
    friar.f_CurHP(0);
    ASSERT_EQ(CampDeeds::GetFallen(), QList<BG_Mates*>{&friar});
    EXPECT_TRUE(CampDeeds::Revive(friar));
    EXPECT_EQ(friar.f_CurHP(), 20);
    EXPECT_EQ(Data().f_Money(), 140);
    EXPECT_EQ(Data().f_RescueCost(), 90);
    Data().f_Money(89);
    EXPECT_FALSE(CampDeeds::Revive(friar));

    const auto places = [&] { return QList{friar.f_Position(), hound.f_Position()}; };
    EXPECT_TRUE(CampDeeds::Place(hound, {.ChoiceMate = &friar, .ChoicePos = 2, .isFromBox = true}));
    EXPECT_EQ(places(), (QList{0, 2}));
    EXPECT_EQ(friar.f_MatesStatus(), MatesStatus::InCamp);
    EXPECT_TRUE(CampDeeds::Place(friar, {.ChoicePos = 4, .isFromBox = true}));
    EXPECT_TRUE(CampDeeds::Place(hound, {.ChoicePos = 3}));
    EXPECT_EQ(places(), (QList{4, 3}));
    EXPECT_TRUE(CampDeeds::Place(hound, {.IsGetInBox = true}));
    EXPECT_FALSE(CampDeeds::Place(hound, {.IsGetInBox = true, .isFromBox = true}));
    EXPECT_FALSE(CampDeeds::Place(friar, {}));
    EXPECT_EQ(places(), (QList{4, 0}));
    EXPECT_EQ(hound.f_MatesStatus(), MatesStatus::InCamp);
}

}  // namespace Tessaryn::Oathvane::Game
