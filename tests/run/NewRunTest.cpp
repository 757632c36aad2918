#include "tables/BG_AGame.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_CampVisitInfo.h"
#include "tables/BG_MainRoleLevelAndExo.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_SkillReplace.h"
#include "tables/BG_Statistics.h"
#include "tables/BG_TalentGrow.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {
namespace {

QString NamesOf(const QList<BG_Skill*>& deck) {
    QStringList names;
    for (const BG_Skill* skill : deck) names += skill->Name();
    return names.join(' ');
}

const BG_AGame& LastRecord() {
    return *Battlefield::Run::System().f_Statistics().first()->f_AGame().last();
}

}  // namespace

using NewRun = RunStart;

TEST_F(NewRun, BeginsWithTheMainRolesDeckAndTwoHundredCoins) {
    BG_MainRoleLevelAndExo& level = BG_MainRoleLevelAndExo::NewEntity(Battlefield::Run::System());
    level.f_MainRole(game.hero);
    level.f_MainRoleLevel(4);
    game.NewRun().f_IsGameover(true);  // a run that is replaced
    Begin();

    EXPECT_EQ(BG_Player::CountEntities(), 1);
    EXPECT_EQ(BG_BasicData::CountEntities(), 1) << "the old run has gone with all that it owned";
    EXPECT_EQ(Data().f_Money(), 200);
    EXPECT_EQ(Data().f_Date(), 1);
    EXPECT_EQ(Data().f_Cost(), 3);
    EXPECT_EQ(Data().f_RelicLimit(), 9);
    EXPECT_EQ(Data().f_MaxHp(), 70);
    EXPECT_EQ(Data().f_CurHp(), 70);
    EXPECT_EQ(Data().f_RescueCost(), 50);
    EXPECT_EQ(Data().f_Level(), 4) << "what the profile has unlocked by now is offered";
    EXPECT_EQ(NamesOf(Data().f_Skill()), "Strike Strike2 Guard");
    EXPECT_TRUE(Player().f_Mates().isEmpty());
    EXPECT_EQ(Player().f_Random().size(), 1);
    EXPECT_EQ(Player().f_NewCamp().size(), 1);
    EXPECT_EQ(Battlefield::Run::System().f_MainRoleLevelAndExo().size(), 1);
    EXPECT_TRUE(game.saves->CanContinue()) << "it is in the file";
}

TEST_F(NewRun, GivesWhatTheTalentsGrant) {
    BG_Skill &strike = *game.hero->f_TakeSkill()[0], &guard = *game.hero->f_TakeSkill()[2];
    game.hero->f_TakeSkill({&strike, &strike, &guard, &strike});
    BG_Role& other = Mate("Other");
    BG_Skill &better = Card("Better"), &wall = Card("Wall");

    Talent(TalentType::Start_ExtraHP, 12.7f);
    Talent(TalentType::Start_Extra_Money, 50);
    Talent(TalentType::Start_Extra_Money, 1000, &other);  // counts for another main role only
    Talent(TalentType::Extra_HealSkill).f_Skill(&Card("Herbs"));
    BG_TalentGrow& strikes = Talent(TalentType::StrokeSkill_Replace);
    for (BG_Role* role : {&other, game.hero}) {
        BG_SkillReplace& replacement = MakeIn<BG_SkillReplace>(strikes);
        replacement.f_Role(role);
        replacement.f_OrginSkill(&strike);
        replacement.f_NewSkill(role == game.hero ? &better : &wall);
    }
    Talent(TalentType::BlockSkill_Replace);  // has no replacement for anybody
    Talent(TalentType::Start_TempMate).f_TempMate(&Mate("Hound"));
    BG_HolyRelic &plain = Make<BG_HolyRelic>("Plain"), &fine = Make<BG_HolyRelic>("Fine");
    for (BG_HolyRelic* relic : {&plain, &fine}) relic->f_LastCount(-1);
    fine.f_LastDay(5);
    Talent(TalentType::DefaultHolyRelic, 0, game.hero).f_GetHolyRelic({&plain});
    Talent(TalentType::UltimateHolyRelic, 0, game.hero).f_GetHolyRelic({&fine});

    QStringList log;
    const LogCatcher catcher([&](const QString& line, bool isError) {
        if (isError) log += line;
    });
    Begin();

    EXPECT_EQ(Data().f_MaxHp(), 82);
    EXPECT_EQ(Data().f_CurHp(), 82);
    EXPECT_EQ(Data().f_Money(), 250);
    EXPECT_EQ(NamesOf(Data().f_Skill()), "Guard Herbs Better Better Better");
    EXPECT_EQ(log.join('\n'), QStringLiteral("缺少配置BlockSkill_Replace"));

    ASSERT_EQ(Player().f_Mates().size(), 1);
    EXPECT_EQ(Player().f_Mates().first()->f_Position(), 2);
    ASSERT_EQ(Player().f_ActiveHolyRelic().size(), 1) << "the better relic comes in place of the other";
    EXPECT_EQ(Player().f_ActiveHolyRelic().first()->f_Relic(), &fine);
    EXPECT_EQ(Player().f_ActiveHolyRelic().first()->f_Layer(), 5);

    const BG_AGame& record = LastRecord();
    EXPECT_EQ(record.f_InitGold(), 250);
    EXPECT_TRUE(record.f_GotMateNumber()->IsEmpty()) << "what one starts with was not gained";
    EXPECT_TRUE(record.f_GotHolyRelicNumber()->isEmpty());
}

TEST_F(NewRun, KeepsNinetyEightRecords) {
    BG_Statistics& statistics = *Battlefield::Run::System().f_Statistics().first();
    const struct {
        int before, after;
        bool oldestStays;
    } cases[] = {{0, 1, true}, {97, 98, true}, {98, 98, false}, {99, 98, false}, {120, 98, false}};
    for (const auto& [before, after, oldestStays] : cases) {
        for (BG_AGame* record : statistics.f_AGame()) record->Delete();
        for (int i = 0; i < before; ++i) BG_AGame::NewEntity(statistics).f_GotGold(i + 1);
        Begin();
        EXPECT_EQ(statistics.f_AGame().size(), after) << before;
        EXPECT_EQ(statistics.f_AGame().first()->f_GotGold() <= 1, oldestStays) << before;
        EXPECT_EQ(statistics.f_AGame().last()->f_InitGold(), 200) << before;
    }
}

}  // namespace Tessaryn::Oathvane::Game
