#include <QFile>

#include "battle/rules/relics/HolyRelicDataService.h"
#include "run/Run.h"
#include "run/save/SaveLoadService.h"
#include "tables/BG_Talents.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn::Oathvane::Game;

namespace {

namespace Run = Battlefield::Run;

class AContinuedJourney : public PlayedGame {
protected:
    Project::Services::SaveLoadService& saves = Game().Get<Project::Services::SaveLoadService>();
};

TEST_F(AContinuedJourney, IsGivenTheSameByItsRelicsEachTime) {
    const auto& gives = rehearsal->Get<Project::Services::HolyRelicDataService>();
    Do({"run day 7 relics Milestone"});
    saves.Save();
    for (int time = 0; time < 2; ++time) {
        Do({"scene MainScene", "until ContinueGameBtn", "press ContinueGameBtn", "until MapUI", "until gone LoadingImg",
            "wait 1"});
        EXPECT_EQ(gives.GoldCorrection, 8);
    }
}

/// The file may be an older one by now, which holds no journey: the menu stays, with another profile.
TEST_F(AContinuedJourney, ThatIsGoneLeavesNoTalentsBehind) {
    for (BG_Talents* talent : Run::System().f_Talents()) talent->Delete();
    Do({"scene MainScene", "set BG_SystemData[0].f_MedalNum 100"});
    saves.Save();
    saves.Load();
    QFile file(Project::Const::PathConst::SaveFilePath());
    ASSERT_TRUE(file.open(QFile::ReadOnly));
    const QByteArray older = file.readAll();
    file.close();

    const auto learn = [this] {
        Do({"press \"CultivateUI/CurrencyPanel/tree/existence/exi1 (0)\"", "wait 0.3",
            "press CultivateUI/DetailInfo/Unlock", "wait 0.3"});
        EXPECT_EQ(Run::System().f_MedalNum(), 97);
        EXPECT_EQ(Run::System().f_Talents().last()->f_TalentLevel(), 1);
    };
    Do({"press OpenGameUI/InitPanel/Basic/TalentBtn", "until CultivateUI", "wait 1"});
    learn();
    saves.Finish();
    ASSERT_TRUE(file.open(QFile::WriteOnly));
    file.write(older);
    file.close();
    saves.Load();
    learn();
}

}  // namespace
