#include "run/camp/RecoverService.h"
#include "run/team/RoleDisplayService.h"
#include "run/team/StatusService.h"
#include "tables/BG_AGame.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_Mates.h"
#include "tables/BG_NewCamp.h"
#include "tables/BG_TalentGrow.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

using Team = RunStart;

TEST_F(Team, TakesMatesAsLongAsThereIsAPlace) {
    BG_Role &mate = Mate("Hound"), &npc = Mate("Friar", 40, NpcTypes::NPC);
    Talent(TalentType::AllMate_MaxHP_UP, 6.5f);
    Talent(TalentType::AllMate_MaxHP_UP, 4.4f);
    Begin();
    const struct {
        QList<int> places;  ///< of those who are there; 0: in the camp
        int place;          ///< of the newcomer; -1: there is none
    } cases[] = {{{}, 2},          {{2, 4}, 3},          {{2, 4, 0}, 3},
                 {{2, 3, 4}, 0},   {{4, 3, 2, 0, 0}, 0}, {{2, 3, 4, 0, 0, 0}, -1},
                 {{2, 0, 0, 0}, 3}};
    int offered = 0;
    for (const auto& [places, place] : cases) {
        for (BG_Mates* old : Player().f_Mates()) old->Delete();
        for (const int taken : places)
            items.NewMate(mate, taken ? MatesStatus::GoToBattle : MatesStatus::InCamp, MatesType::Normal, taken)
                .f_Player(&Player());
        EXPECT_EQ(items.GetMateItem(npc), place >= 0);
        ++offered;
        const auto mates = Player().f_Mates();
        EXPECT_EQ(mates.size(), places.size() + (place >= 0));
        if (place < 0) continue;
        const BG_Mates& joined = *mates.last();
        EXPECT_EQ(joined.f_Position(), place);
        EXPECT_EQ(joined.f_MatesStatus(), place ? MatesStatus::GoToBattle : MatesStatus::InCamp);
        EXPECT_EQ(joined.f_MatesType(), MatesType::NPC);
        EXPECT_EQ(joined.f_MaxHp(), 50);
        EXPECT_EQ(joined.f_CurHP(), 50);
        ASSERT_EQ(joined.f_ComboCount().size(), 2);
        EXPECT_EQ(joined.f_ComboCount()[0]->f_ComboType(), ComboType::SelfCombo);
        EXPECT_EQ(joined.f_ComboCount()[1]->f_ComboType(), ComboType::DrawCard);
    }
    const auto records = Battlefield::Run::System().f_Statistics().first()->f_AGame();
    EXPECT_EQ((*records.last()->f_GotMateNumber())[npc.Id()], offered) << "refused ones are counted as well";
}

TEST_F(Team, GivesANewcomerThePlaceOfWhoeverLeaves) {
    Begin();
    items.GetMateItem(Mate("Hound"));
    items.GetMateItem(Mate("Owl"));
    BG_Role& bear = Mate("Bear", 40, NpcTypes::NPC);
    BG_Mates& newcomer = items.NewMate(bear, MatesStatus::InCamp, MatesType::Normal, 0);
    EXPECT_FALSE(items.ReplaceMate(newcomer, newcomer)) << "refused";
    EXPECT_FALSE(Battlefield::Run::IsMate(&bear));
    EXPECT_TRUE(items.ReplaceMate(*Player().f_Mates().first(), newcomer));
    ASSERT_EQ(Player().f_Mates().size(), 2);
    EXPECT_EQ(Player().f_Mates().last(), &newcomer);
    EXPECT_EQ(newcomer.f_Position(), 2);
    EXPECT_EQ(newcomer.f_MatesStatus(), MatesStatus::GoToBattle);
    EXPECT_EQ(newcomer.f_MatesType(), MatesType::NPC) << "whom the clerk can bring back";
}

TEST_F(Team, IsCuredForMoney) {
    Begin();
    BG_Doctor& doctor = BG_Doctor::GetEntity(0);
    doctor.f_CureCost(60);
    Project::Services::RecoverService recover(*game.talents, relicData);
    BG_Mates& mate = items.NewMate(Mate("Hound", 100), MatesStatus::InCamp, MatesType::Normal, 0);
    mate.f_Player(&Player());

    // Hit points of main role (of 95) and mate (of 100), cures left, money; and what becomes of them.
    const struct {
        const char* what;
        float cure, relics;
        int hero, mate, cures, money;
        bool needs, can;
        int heroAfter, mateAfter;
    } cases[] = {
        {"a fraction of the maximum, cut off", 0.3f, 0, 10, 50, 2, 100, true, true, 38, 80},
        {"relics add to it", 0.3f, 0.2f, 10, 50, 2, 100, true, true, 57, 100},
        {"never above the maximum", 0.3f, 0, 90, 95, 2, 100, true, true, 95, 100},
        {"and what is above it stays", 0.3f, 0, 99, 50, 2, 100, true, true, 99, 80},
        {"the dead come back, but nobody needs a cure for them", 0.3f, 0, 95, 0, 2, 100, false, true, 95, 30},
        {"too dear", 0.3f, 0, 10, 50, 1, 59, true, false, 10, 50},
        {"no cure left", 0.3f, 0, 10, 50, 0, 100, false, false, 10, 50},
    };
    for (const auto& one : cases) {
        doctor.f_CureAdd(one.cure);
        relicData.CuringCorrection = one.relics;
        Data().f_MaxHp(95);
        Data().f_CurHp(one.hero);
        Data().f_Money(one.money);
        mate.f_CurHP(one.mate);
        Player().f_NewCamp().first()->f_CureCount(one.cures);

        EXPECT_EQ(recover.NeedRecover(), one.needs) << one.what;
        EXPECT_EQ(recover.CanRecover(), one.can) << one.what;
        recover.Recover();
        EXPECT_EQ(Data().f_CurHp(), one.heroAfter) << one.what;
        EXPECT_EQ(mate.f_CurHP(), one.mateAfter) << one.what;
        EXPECT_EQ(Data().f_Money(), one.money - (one.can ? 60 : 0)) << one.what;
        EXPECT_EQ(Player().f_NewCamp().first()->f_CureCount(), one.cures - one.can) << one.what;
    }
}

TEST_F(Team, IsShownByPlaces) {
    Begin();
    BG_Role &hound = Mate("Hound"), &friar = Mate("Friar"), &smith = Mate("Smith");
    const auto join = [&](BG_Role& role, MatesStatus status, int place) {
        items.NewMate(role, status, MatesType::Normal, place).f_Player(&Player());
    };
    join(hound, MatesStatus::GoToBattle, 4);
    join(friar, MatesStatus::InCamp, 3);
    join(smith, MatesStatus::GoToBattle, 2);

    using Project::Services::RoleInfo;
    EXPECT_EQ(Project::Services::StatusService().GetRoles(),
              (std::vector<RoleInfo>{{game.hero, 70, 70}, {&smith, 40, 40}, {}, {&hound, 40, 40}}));
    const auto team = Project::Services::RoleDisplayService().GetData(Project::Services::RoleListType::InitTeam);
    EXPECT_EQ(team.AllRole, (QList<BGId>{game.hero->Id(), smith.Id(), hound.Id()}));
    EXPECT_EQ(team.ShowRole, game.hero->Id());
}

TEST_F(Team, MainRolesAreListedUnlockedOnesFirst) {
    using Project::Services::RoleListType;
    BG_Role &a = *game.hero, &b = Mate("B", 1, NpcTypes::MainRole), &c = Mate("C", 1, NpcTypes::MainRole);
    BG_SystemData& profile = Battlefield::Run::System();
    profile.f_MainRolePool({&b, &a});
    const Project::Services::RoleDisplayService display;
    auto list = display.GetData(RoleListType::InitMainRole);
    EXPECT_EQ(list.AllRole, (QList<BGId>{b.Id(), a.Id(), c.Id()}));
    EXPECT_EQ(list.UnlockRole, (QList<bool>{true, true, false}));
    EXPECT_EQ(list.ShowRole, b.Id());
    profile.f_MainRole(&a);
    EXPECT_EQ(display.GetData(RoleListType::InitMainRole).ShowRole, a.Id());
}

}  // namespace Tessaryn::Oathvane::Game
