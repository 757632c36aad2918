#include "tables/BG_CampVisitConfig.h"
#include "tables/BG_CampVisitInfo.h"
#include "tables/BG_StageConfig.h"
#include "tests/run/RunStart.h"

namespace Tessaryn::Oathvane::Game {

using CampVisits = RunStart;

TEST_F(CampVisits, FollowTheirRules) {
    game.NewRun();
    struct Config {
        int firstLimit;
        float appearPro, probabilityUp;
        int interval;
        bool byBoss;
    };
    // Nothing is left to chance: probabilities are 0 or above 1.
    const struct {
        const char* what;
        Config config;
        QList<int> bossDays, days;  ///< on which the visitor comes, of 20; days 2 to 4 belong to the introduction
    } cases[] = {
        {"never", {1, 0, 0, 0, false}, {}, {}},
        {"every day but the introduction",
         {1, 2, 0, 0, false},
         {},
         {1, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20}},
        {"from a first day on, with a pause", {6, 1.5f, 0, 2, false}, {}, {6, 9, 12, 15, 18}},
        {"pauses don't run down in the introduction", {1, 1.5f, 0, 2, false}, {}, {1, 7, 10, 13, 16, 19}},
        {"likelier with every day", {5, -1, 2.5f, 0, false}, {}, {6, 8, 10, 12, 14, 16, 18, 20}},
        {"on boss days, whatever else holds", {12, 0, 0, 0, true}, {1, 8}, {1, 8}},
        {"a boss day's visit is one like any other", {5, 2, 0, 3, true}, {7}, {5, 7, 11, 15, 19}},
        {"elsewhere than the boss", {5, 0, 0, 0, false}, {8}, {}},
    };
    for (const auto& [what, config, bossDays, days] : cases) {
        for (BG_CampVisitConfig* row : BG_CampVisitConfig::FindEntities()) row->Delete();
        for (BG_CampVisitInfo* row : BG_CampVisitInfo::FindEntities()) row->Delete();
        for (BG_StageConfig* row : BG_StageConfig::FindEntities()) row->f_IsBoss(bossDays.contains(row->f_Dates()));
        for (int day : bossDays) {
            BG_StageConfig& boss = BG_StageConfig::NewEntity();
            boss.f_Dates(day);
            boss.f_IsBoss(true);
        }
        BG_CampVisitConfig& visitor = BG_CampVisitConfig::NewEntity();
        visitor.f_Who(CampType(6));  // none of the introduction's
        visitor.f_FirstLimit(config.firstLimit);
        visitor.f_AppearPro(config.appearPro);
        visitor.f_ProbabilityUp(config.probabilityUp);
        visitor.f_IntervalDay(config.interval);
        visitor.f_AppearByBoss(config.byBoss);

        camp.GetVisitData(20);
        QList<int> came;
        for (const BG_CampVisitInfo* plan : Player().f_CampVisitInfo())
            if (plan->f_WhoVisit().contains(CampType(6))) came += plan->f_Date();
        EXPECT_EQ(came, days) << what;
    }
}

TEST_F(CampVisits, BeginWithAnIntroduction) {
    game.NewRun();
    camp.GetVisitData(4);
    QStringList plan;
    for (const BG_CampVisitInfo* day : Player().f_CampVisitInfo()) {
        QStringList who;
        for (const CampType visitor : day->f_WhoVisit()) who += ToText(visitor);
        plan += QStringLiteral("%1: %2").arg(day->f_Date()).arg(who.join(' '));
    }
    EXPECT_EQ(plan.join('\n'), "2: Trader\n3: Mercenary Clerk\n4: Tutor Doctor Clerk");
}

}  // namespace Tessaryn::Oathvane::Game
