#include <gmock/gmock.h>

#include "battle/rules/relics/HolyRelicDataService.h"
#include "battle/rules/rewards/BattleRewards.h"
#include "run/chance/RandomService.h"
#include "tables/BG_AGame.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_CardQualityWeight.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_HolyRelicQualityWeight.h"
#include "tables/BG_MateQualityWeight.h"
#include "tables/BG_Mates.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

using Battlefield::Services::BattleRewards;
using Battlefield::Services::SettlementService;

/// A battle of a run has been won. It offers a mate, and of everything else as much as there is: white things always,
/// gold ones rarely.
class Rewards : public RunStart {
public:
    Rewards() {
        Begin();
        Data().f_Money(0);
        BG_EnemyGroup& group = *BG_EnemyGroup::FindEntity();
        awards = &MakeIn<BG_QuestAwards>(group);
        awards->f_Money({10, 10});
        awards->f_SwapMoney(15);
        awards->f_MateDropProbability(100);
        awards->f_CardDropProbability(100);
        for (const auto& [quality, weight] : {std::pair(NpcQuality::White, 9), std::pair(NpcQuality::Gold, 1)}) {
            Weigh<BG_CardQualityWeight>(quality, weight);
            Weigh<BG_HolyRelicQualityWeight>(quality, weight);
            Weigh<BG_MateQualityWeight>(quality, weight);
        }
        awards->f_AllMate_Add(&Mate("Hound"));
        Battlefield::Run::Stage().f_CurStage(group.Id());
        quest.f_QuestLevel(2);
        Battlefield::Run::Stage().f_CurQuest(&quest);
        MakeIn<BG_CardDropInfo>(*game.hero).f_CardDrops(cards);
        awards->f_AllCard(cards);
        for (const char* name : {"Tooth", "Bell", "Ring"}) awards->f_AllHolyRelic_Add(&Make<BG_HolyRelic>(name));
        relics = awards->f_AllHolyRelic();
    }
    template <class Weight>
    void Weigh(NpcQuality quality, int weight) {
        Weight& row = MakeIn<Weight>(*awards);
        row.f_Quality(quality);
        row.f_Weight(weight);
    }
    std::unique_ptr<BattleRewards> Open() {
        auto rewards = std::make_unique<BattleRewards>(draws, items, relicData, *game.talents, game.events);
        rewards->Open();
        return rewards;
    }

    BG_QuestAwards* awards = nullptr;
    BG_Quest& quest = Make<BG_Quest>("Errand");
    QList<BG_Skill*> cards{&Card("Hew"), &Card("Ward"), &Card("Rush"), &Card("Feint")};
    QList<BG_HolyRelic*> relics;
    SettlementService draws;
    LogCatcher quiet{[](const QString&, bool) {}};  // what the content lacks is told each time
};

TEST_F(Rewards, PayTheirGoldAtOnce) {
    relicData.GoldCorrection = 3;
    const struct {
        Vector2 range;
        int level;
        int least, most;
    } cases[] = {
        {{10, 10}, 2, 13, 13}, {{10, 12}, 2, 13, 14}, {{0, 9}, 2, 0, 0}, {{9, 8}, 2, 0, 0}, {{10, 10}, 5, 16, 16}};
    Talent(TalentType::Boss_ExtraMoney);
    for (const auto& one : cases) {
        awards->f_Money(one.range);
        quest.f_QuestLevel(one.level);
        for (int i = 0; i < 20; ++i) {
            Data().f_Money(100);
            const int gold = Open()->GetGold();
            EXPECT_GE(gold, one.least);
            EXPECT_LE(gold, one.most);
            EXPECT_EQ(Data().f_Money(), 100 + gold);
        }
    }
    const auto runs = Battlefield::Run::System().f_Statistics().first()->f_AGame();
    EXPECT_EQ(runs.last()->f_AccomplishQuestCountByLevel()->ValueOr(5, 0), 20) << "each counts as a quest of its level";
}

TEST_F(Rewards, OfferThreeDifferentThingsThatTheRunCanUse) {
    BG_Skill &foreign = Card("Foreign"), &common = Card("Common"), &high = Card("High");
    common.f_IsCommon(true);
    BG_CardDropInfo& later = MakeIn<BG_CardDropInfo>(*game.hero);
    later.f_Level(4);
    later.f_CardDrops({&high});
    awards->f_AllCard(cards + QList{&foreign, &common, &high});
    BG_HolyRelic &had = Make<BG_HolyRelic>("Had"), &ofAnother = Make<BG_HolyRelic>("Of another");
    ofAnother.f_ExclusiveRole_Add(game.mate);
    Player().f_GainedHolyRelic_Add(&had);
    awards->f_AllHolyRelic(relics + QList{&had, &ofAnother});
    std::set<const BG_Skill*> seen;
    for (int i = 0; i < 200; ++i) {
        const auto three = draws.GetCards(*awards);
        ASSERT_EQ(std::set(three.begin(), three.end()).size(), 3U);
        seen.insert(three.begin(), three.end());
        const auto found = draws.GetHolyRelics(*awards);
        EXPECT_EQ(std::set(found.begin(), found.end()), std::set(relics.begin(), relics.end()));
    }
    EXPECT_EQ(seen.size(), 5U);
    EXPECT_TRUE(seen.contains(&common));
}

TEST_F(Rewards, LeaveOutWhatTheContentLacks) {
    awards->f_AllCard(cards.first(2));
    awards->f_AllMate({});
    for (BG_HolyRelicQualityWeight* weight : awards->f_HolyRelicQualityWeight()) weight->f_Weight(0);
    const auto rewards = Open();
    EXPECT_TRUE(rewards->GetKinds().isEmpty());
    EXPECT_TRUE(rewards->IsDecided());
    EXPECT_EQ(Data().f_Money(), 10);
}

TEST_F(Rewards, AreTakenOrLeftOnce) {
    const auto rewards = Open();
    ASSERT_EQ(rewards->GetKinds(), (QList{CardType::Skill, CardType::Mate, CardType::HolyRelic}));
    const qsizetype deck = Data().f_Skill().size();
    for (int press = 0; press < 2; ++press) {
        rewards->TakeCard(*rewards->GetCards().first());
        rewards->Abandon(CardType::Skill);
        rewards->Abandon(CardType::HolyRelic);
        EXPECT_TRUE(rewards->TakeRelic(*rewards->GetRelics().first()));
        EXPECT_TRUE(rewards->TakeMate());
    }
    EXPECT_TRUE(rewards->IsDecided());
    EXPECT_EQ(Data().f_Skill().size(), deck + 1);
    EXPECT_EQ(Data().f_Money(), 10 + 15);
    EXPECT_TRUE(Player().f_ActiveHolyRelic().isEmpty());
    EXPECT_EQ(Player().f_Mates().size(), 1);
    EXPECT_EQ(rewards->GetTakenRelic(), nullptr);
}

TEST_F(Rewards, TellWhenThereIsNoRoom) {
    for (int i = 0; i < 9; ++i) MakeIn<BG_ActiveHolyRelic>(Player());
    for (const int place : {2, 3, 4, 0, 0, 0})
        items.NewMate(*game.mate, place ? MatesStatus::GoToBattle : MatesStatus::InCamp, MatesType::Normal, place)
            .f_Player(&Player());
    const auto rewards = Open();
    EXPECT_FALSE(rewards->TakeRelic(*rewards->GetRelics().first()));
    EXPECT_FALSE(rewards->TakeMate());
    EXPECT_EQ(Player().f_ActiveHolyRelic().size(), 9);
    EXPECT_EQ(Player().f_Mates().size(), 6);
    EXPECT_TRUE(rewards->GetTakenRelic()) << "it counts as taken: the player may give up another";

    EXPECT_FALSE(rewards->HasGainedAnything()) << "or turn it away";
    Player().f_Mates().first()->Delete();
    items.NewMate(*rewards->GetMate(), MatesStatus::GoToBattle, MatesType::Normal, 2).f_Player(&Player());
    EXPECT_EQ(rewards->GetGainedMate(), rewards->GetMate());
    EXPECT_EQ(rewards->GetGainedRelic(), nullptr);
    Player().f_GainedHolyRelic_Add(rewards->GetTakenRelic());
    EXPECT_EQ(rewards->GetGainedRelic(), rewards->GetTakenRelic());
}

}  // namespace Tessaryn::Oathvane::Game
