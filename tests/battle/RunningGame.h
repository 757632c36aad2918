#pragma once
#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QLocale>
#include <QTemporaryDir>

#include "app/game/Game.h"
#include "run/chance/RandomService.h"
#include "run/save/PathConst.h"
#include "tools/rehearse/battles/BattleRehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// The running game, at its login, with battles to be fought. It is begun once for all tests of a program:
///
///     RunningGame& game = RunningGame::ForAllTests();
class RunningGame : public testing::Environment {
public:
    static RunningGame& ForAllTests() {
        return static_cast<RunningGame&>(*testing::AddGlobalTestEnvironment(new RunningGame));
    }

    QTemporaryDir home;
    std::unique_ptr<QGuiApplication> app;
    std::unique_ptr<Rehearsal> rehearsal;
    std::unique_ptr<BattleRehearsal> battles;

private:
    void SetUp() override {
        static int count = 1;
        static char name[] = "tests";
        static char* arguments[] = {name, nullptr};
        qputenv("SDL_AUDIODRIVER", "dummy");
        app = std::make_unique<QGuiApplication>(count, arguments);
        Project::Const::PathConst::UseFolder(home.path());
        Battlefield::Services::RandomService::UseSeedText("TESTS");
        PrepareGame(AssetList::DataFolder(), QLocale(QLocale::English));
        rehearsal = std::make_unique<Rehearsal>(Rehearsal::Options{});
        battles = std::make_unique<BattleRehearsal>(*rehearsal);
        rehearsal->Do("until LoginUI");
        rehearsal->Do("until gone LoadingImg");
    }
    void TearDown() override {
        battles.reset();
        rehearsal.reset();
        app.reset();
    }
};

}  // namespace Tessaryn::Oathvane::Game
