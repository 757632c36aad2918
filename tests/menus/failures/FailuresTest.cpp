#include <QDir>
#include <QFile>

#include "shell/SceneManager.h"
#include "shell/UIManager.h"
#include "tests/menus/PlayedGame.h"
#include "tools/rehearse/battles/BattleRehearsal.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

/// The real game with something of it missing: the player can always press something that leads on, and the log names
/// what has failed.
class MissingParts : public PlayedGame {
protected:
    void SetUp() override { rehearsal = &Game(); }

    /// From now on the file of that scene or screen is a broken one, or again its own.
    void SetBroken(const QString& address, bool isBroken) {
        const QString kind = address.endsWith(QLatin1String(".scene")) ? "scene" : "template";
        auto& assets = rehearsal->Game().Assets();
        if (isBroken) own[address] = assets.Find(kind, address)->file;
        const QDir place(folder.filePath(QString::number(++lists)));
        place.mkpath(".");
        QFile list(place.filePath("assets.txt"));
        ASSERT_TRUE(list.open(QFile::WriteOnly));
        const QString file = isBroken ? "nothing.qml" : place.relativeFilePath(own[address]);
        list.write(QStringLiteral("%1\t%2\t%3\n").arg(address, kind, file).toUtf8());
        list.close();
        assets.Add(place.path());
    }
    /// Goes on as `steps` say, without that part; expects to stay where that screen can be pressed.
    void Without(const char* address, std::initializer_list<const char*> steps, const char* stays) {
        SCOPED_TRACE(address);
        errors.clear();
        SetBroken(address, true);
        Do(steps);
        Do({"wait 1", "until gone LoadingImg", "wait 1"});
        EXPECT_NE(rehearsal->Find(stays), nullptr) << rehearsal->Get<UIManager>().TopUI().toStdString();
        EXPECT_TRUE(errors.join('\n').contains(QString(address).section('.', 0, 0))) << errors.join('\n').toStdString();
        SetBroken(address, false);
    }

    QTemporaryDir folder;
    int lists = 0;
    QMap<QString, QString> own;
    QStringList errors;
    LogCatcher log{[this](const QString& line, bool isError) {
        if (isError) errors += line;
    }};
};

TEST_F(MissingParts, LeaveAWayOn) {
    Do({"set BG_SystemData[0].f_TeachingEnable false"});
    // Without a login one is a guest.
    Without("Login.scene", {"wait 7"}, "OpenGameUI/InitPanel/StartPanel/NewGameBtn");

    Without("SetupUI.prefab", {"press OpenGameUI/InitPanel/Basic/SettingBtn"}, "OpenGameUI");
    Without("CultivateUI.prefab", {"press OpenGameUI/InitPanel/Basic/TalentBtn"}, "OpenGameUI");
    Without("MainRoleSelectUI.prefab", {"press OpenGameUI/InitPanel/StartPanel/NewGameBtn"}, "OpenGameUI");
    Without("World.scene",
            {"press OpenGameUI/InitPanel/StartPanel/NewGameBtn", "until MainRoleSelectUI", "wait 1",
             "press MainRoleSelectUI/SelectBtn", "wait 1", "press MainRoleSelectUI/SelectBtn"},
            "OpenGameUI/InitPanel/StartPanel/ContinueGameBtn");
    Without("StatusUI.prefab", {"press OpenGameUI/InitPanel/StartPanel/ContinueGameBtn"}, "OpenGameUI");
    Do({"press OpenGameUI/InitPanel/StartPanel/ContinueGameBtn", "until StatusUI", "until gone LoadingImg"});
    Do({"skip"});

    Do({"map day 5 mates Garth Reedwind Pebble Colt Wick Dash", "wait 1", "skip"});
    const std::pair<const char*, const char*> buttons[] = {{"GameHelpUI.prefab", "press StatusUI/HelpBtn"},
                                                           {"SkillDetailUI.prefab", "press StatusUI/SkillBtn"},
                                                           {"SetupUI.prefab", "press StatusUI/SettingBtn"},
                                                           {"HolyRelic.prefab", "press StatusUI/Relic/relicBG"},
                                                           {"RoleDisplayUI.prefab", "press StatusUI/TeamDetail/Button"},
                                                           {"CalendarUI.prefab", "press StatusUI/Round/RoundBtn"},
                                                           {"NewReplace.prefab", "gain mate Lan"}};
    for (const auto& [screen, step] : buttons) Without(screen, {step}, "MapUI");
    Without("Battle.scene", {"quest"}, "MapUI");
    Without("BattleUI.prefab", {"quest"}, "MapUI");
    BattleRehearsal battles(*rehearsal);
    Do({"quest", "until BattleUI", "wait 4", "skip"});
    Without("SingleGameEndUI.prefab", {"lose", "until gone BattleUI"}, "MapUI");
    Do({"quest", "until BattleUI"});
}

}  // namespace
