#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/save/SaveLoadService.h"
#include "shell/UIManager.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Talent.h"
#include "tables/BG_TalentGrow.h"
#include "tables/BG_Talents.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

namespace Run = Battlefield::Run;

class AnyTouch : public PlayedGame {
protected:
    /// Where a finger would find something among these screens now.
    std::vector<QPointF> Reachable(const QStringList& screens) {
        std::vector<QPointF> found;
        for (const QString& name : screens)
            if (Node* screen = rehearsal->Find(name))
                for (TouchListener* one : screen->All<TouchListener>(false)) {
                    const Node& object = Node::Of(one->Item());
                    const QRectF area = object.Area();
                    // A board may lie over the middle of the curtain that closes it.
                    for (const QPointF place : {area.center(), QPointF(area.left() + 20, area.center().y())})
                        if (pointer().Reaches(object, place)) {
                            found.push_back(place);
                            break;
                        }
                }
        return found;
    }
    PointerRouter& pointer() { return rehearsal->Game().Canvas().Pointer(); }

    /// Touches something every few frames, sometimes twice, and looks after each touch whether all is well.
    void Touch(int times, const QStringList& screens, const std::function<void()>& look) {
        LogCatcher log([this](const QString& line, bool isError) {
            if (isError) errors += line;
        });
        for (int i = 0; i < times && !HasFailure(); ++i) {
            auto found = Reachable(screens);
            for (int patience = 180; found.empty() && patience > 0; patience -= 10) {
                rehearsal->Frames(10);
                found = Reachable(screens);
            }
            ASSERT_FALSE(found.empty()) << "there is no way out of "
                                        << rehearsal->Get<UIManager>().TopUI().toStdString() << " after " << i
                                        << " touches";
            const QPointF place = found[std::size_t(chance.Range(0, int(found.size())))];
            for (int touch = chance.Range(0, 5) == 0 ? 2 : 1; touch > 0; --touch) {
                pointer().Press(place);
                rehearsal->Frames(chance.Range(0, 8) == 0 ? 20 : 1);
                pointer().Release();
                rehearsal->Frames(1);
            }
            rehearsal->Frames(chance.Range(0, 3) == 0 ? 45 : chance.Range(0, 10));
            look();
            EXPECT_EQ(errors, QStringList()) << "after " << i << " touches";
        }
    }

    /// `TOUCHES=30000` in the environment takes its time.
    static int Times() { return std::max(400, qEnvironmentVariableIntValue("TOUCHES")); }

    RandomSource chance{7};
    QStringList errors;
};

TEST_F(AnyTouch, LeavesTheJourneyWhole) {
    Do({"map day 7 money 130 mates Garth Reedwind Pebble Colt Wick Dash relics FerryBell LameHorseshoe Hourglass "
        "AshRing WarDrum CampKettle ThornSeed Milestone",
        "wait 1", "screen SkillDetailUI Destroy"});
    QStringList screens{"StatusUI/SkillBtn", "StatusUI/HelpBtn", "StatusUI/TeamDetail", "StatusUI/Relic",
                        "StatusUI/Round",    "SkillDetailUI",    "HolyRelic",           "RoleDisplayUI",
                        "GameHelpUI",        "CalendarUI",       "NewReplace"};
    for (int weight = 0; weight < 12; ++weight) screens += "StatusUI/ExitButton";
    int newcomers = 0;
    Touch(Times(), screens, [&] {
        // Back on the map, the next one wants to come along, or the drillmaster waits.
        if (rehearsal->Get<UIManager>().TopUI() == u"MapUI") {
            static const char* const next[] = {"gain mate Lan", "gain relic RavenFeather",
                                               "screen SkillDetailUI Destroy", "gain mate Reedwind",
                                               "gain relic Milestone"};
            Do({next[newcomers++ % std::size(next)]});
        }
        EXPECT_GE(Run::BasicData().f_Money(), 0);
        EXPECT_EQ(Run::Player().f_Mates().size(), 6);
        EXPECT_EQ(Run::Player().f_ActiveHolyRelic().size(), 9);
        EXPECT_LE(BG_Mates::CountEntities(), 7);
        EXPECT_EQ(BG_ActiveHolyRelic::CountEntities(), 9);
    });
    EXPECT_GT(newcomers, 3);
}

/// Whatever is paid for is in the file before the next touch: the app may be killed right after this one.
TEST_F(AnyTouch, NeverTakesMoreMedalsThanThereAre) {
    Do({"scene MainScene", "set BG_SystemData[0].f_MedalNum 300"});
    const auto spent = [] {
        int sum = 0;
        for (const BG_Talents* record : BG_SystemData::GetEntity(0).f_Talents())
            for (int level = 0; level < record->f_TalentLevel(); ++level)
                sum += record->f_UnlockTalent()->f_TalentGrow().at(level)->f_CostMoney();
        return sum;
    };
    const int all = 300 + spent();
    const QStringList screens{"OpenGameUI/InitPanel/Basic/TalentBtn",
                              "OpenGameUI/InitPanel/StartPanel/NewGameBtn",
                              "CultivateUI",
                              "MainRoleSelectUI/RolePanel",
                              "MainRoleSelectUI/DifficultyPanel",
                              "MainRoleSelectUI/ExitButton"};
    int medals = 300, raised = 0;
    Touch(Times(), screens, [&] {
        if (const int left = BG_SystemData::GetEntity(0).f_MedalNum(); left != medals) {
            medals = left;
            ++raised;
            EXPECT_TRUE(rehearsal->Get<Project::Services::SaveLoadService>().Load());
            EXPECT_EQ(BG_SystemData::GetEntity(0).f_MedalNum(), medals);
        }
        EXPECT_GE(BG_SystemData::GetEntity(0).f_MedalNum(), 0);
        EXPECT_EQ(BG_SystemData::GetEntity(0).f_MedalNum() + spent(), all);
    });
    EXPECT_GT(raised, 2);
}

}  // namespace
