#include <gtest/gtest.h>

#include <map>

#include "battle/headless/AutoPlayer.h"
#include "battle/headless/BattleRunner.h"
#include "battle/headless/BattleScript.h"
#include "engine/canvas/PointerRouter.h"
#include "tables/BG_EnemyGroup.h"
#include "tests/battle/RunningGame.h"

// Battles in the scene in which players fight them, against everybody whom the game has.

namespace Tessaryn::Oathvane::Game::Battlefield {

namespace {

RunningGame& game = RunningGame::ForAllTests();

bool IsLong() {
    return !qEnvironmentVariableIsEmpty("OATHVANE_LONG");
}

/// All of them, or a few that differ from one another.
QStringList EnemyGroups() {
    QStringList groups;
    const auto all = BG_EnemyGroup::FindEntities();
    for (int i = 0; i < all.size(); i += IsLong() ? 1 : 15) groups += all[i]->Name();
    return groups;
}

/// How the battle stands after each of the player's rounds.
QStringList Play(Battleground& ground, const QString& group, int rounds) {
    const QString team = QStringLiteral(" mates Garth Reedwind Knell relics FerryBell");
    BattleScript(ground).Battle((group + team).split(u' '));
    AutoPlayer player(AutoPlayer::Style::Random, 7);
    QStringList states = ground.Steps()->State();
    for (int round = 0; round < rounds && !ground.IsOver(); ++round) {
        player.TakeTurn(ground);
        if (!ground.IsOver()) states += ground.Steps()->State();
    }
    return states;
}

class WholeBattles : public testing::Test {
protected:
    WholeBattles()
        : errors([this](const QString& line, bool isError) {
              if (isError) wrong += line;
          }) {}

    QStringList wrong;
    LogCatcher errors;
};

}  // namespace

TEST_F(WholeBattles, GoTheSameWithAndWithoutAPicture) {
    // First all without a picture, beside the login: afterwards there is a scene with a battle of its own.
    std::map<QString, QStringList> unseen;
    {
        BattleRunner battles(game.rehearsal->Game().AppScope());
        for (const QString& group : EnemyGroups()) unseen[group] = Play(battles, group, 3);
    }
    for (const QString& group : EnemyGroups()) {
        const QStringList seen = Play(game.battles->Battles(), group, 3);
        ASSERT_EQ(seen.join('\n').toStdString(), unseen[group].join('\n').toStdString())
            << "against " << group.toStdString();
        ASSERT_EQ(wrong.join('\n').toStdString(), "") << "against " << group.toStdString();
    }
}

/// Their turn comes after the player's.
TEST_F(WholeBattles, LetACompanionBeCuredBeforePoisonHurts) {
    BattleScript script(game.battles->Battles());
    script.Battle({"ThreeCopies", "hero", "Osier", "deck", "KeepLow", "mates", "Garth"});
    script.EndTurn();
    const QString garth = script.State().filter("Garth").join(u'\n');
    EXPECT_TRUE(garth.contains("42/42") && garth.contains("Poison 6")) << garth.toStdString();
}

/// In a long battle a champion begins again with the words that change the rules, and they count twice.
TEST_F(WholeBattles, TellHowOftenARuleHolds) {
    SceneBattles& shown = game.battles->Battles();
    BattleScript script(shown);
    script.Battle({"TheReceivingLine", "deck", "SwordStroke", "SwordStroke", "SwordStroke"});
    shown.Get<Project::Services::RoleService>().GetPlayer()->Get<Components::AttrComponent>().CurrentHp = 9999;
    for (int round = 0; round < 14; ++round) script.EndTurn();
    script.Play({"SwordStroke", "on", "5"});
    const QString state = script.State().join(u'\n');
    EXPECT_TRUE(state.contains("Manners 2") && state.contains("Might 4")) << state.toStdString();
}

TEST_F(WholeBattles, PlayNoCardWhoseFingerTheSystemHasTaken) {
    SceneBattles& shown = game.battles->Battles();
    const auto energy = [&] { return shown.Get<Services::HandCardService>().GetCurCosts(); };
    BattleScript(shown).Battle({"RoadsideThieves", "deck", "SwordStroke", "SwordStroke"});
    for (const bool isLost : {true, false}) {
        game.rehearsal->Do("hold card:SwordStroke");
        game.rehearsal->Do("move Role5/RoleImage");
        auto& finger = game.rehearsal->Game().Canvas().Pointer();
        isLost ? finger.Cancel() : finger.Release();
        game.rehearsal->Frames(2);
        EXPECT_EQ(energy(), isLost ? 3 : 2);
        game.rehearsal->Seconds(1);
    }
}

/// Somebody who touches anything, quickly, sometimes loses the finger to the system, turns the device about, and looks
/// at another app.
TEST_F(WholeBattles, CanBePlayedOnAfterAnyTouches) {
    SceneBattles& shown = game.battles->Battles();
    auto& canvas = game.rehearsal->Game().Canvas();
    PointerRouter& finger = canvas.Pointer();
    const int seconds = IsLong() ? 205 : 30;  // five hours in all
    int seed = 0;
    for (const QString& group : EnemyGroups()) {
        RandomSource random(++seed);
        BattleScript(shown).Battle((group + " mates Garth Reedwind").split(u' '));
        const auto anywhere = [&] {
            // The hand is touched most.
            const double height = random.Range(0, 2) == 0 ? 300 : canvas.Height() - 110;
            return QPointF(random.Range(0, int(canvas.Width())), random.Range(0, int(height)));
        };
        for (int frame = 0; frame < seconds * 60 && shown.Steps() && !shown.IsOver(); ++frame) {
            if (frame % 400 == 399) {
                const char* const shapes[] = {"resize 1440x1080", "resize 2520x1080", "resize 1920x1080"};
                game.rehearsal->Do(QLatin1String(shapes[random.Range(0, 3)]));
            }
            if (random.Range(0, 1200) == 0) GoAway(game.rehearsal->Game());
            for (int touches = random.Range(0, 3); touches > 0; --touches) switch (random.Range(0, 9)) {
                    case 0:
                    case 1:
                        finger.Press(anywhere());
                        break;
                    case 2:
                        finger.Release();
                        break;
                    case 3:
                        if (random.Range(0, 4) == 0) finger.Cancel();
                        break;
                    default:
                        finger.Move(anywhere());
                }
            game.rehearsal->Frames(1);
        }
        finger.Release();
        game.rehearsal->Do("resize 1920x1080");
        ASSERT_EQ(wrong.join('\n').toStdString(), "") << "against " << group.toStdString();
        if (!shown.Steps() || shown.IsOver()) continue;
        game.rehearsal->Seconds(1);
        // What it has opened is closed again, as a player would.
        if (game.rehearsal->Find("SetupUI")) game.rehearsal->Press("BattleStatusUI/SettingBtn");  // beside the panel
        for (const char* exit : {"RoleSelectUI/SureBtn", "PredictionUI/BKBtn", "MateInfoUI/mask", "GameHelpUI/bk/back",
                                 "BattleStatusUI/ExitButton", "BattleStatusUI/ExitButton"})
            if (game.rehearsal->Find(exit)) game.rehearsal->Press(exit);
        shown.Settle();
        AutoPlayer player(AutoPlayer::Style::Random, 1);
        EXPECT_TRUE(player.Finish(shown)) << "against " << group.toStdString();
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
