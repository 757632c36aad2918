#pragma once
#include <gtest/gtest.h>

#include <QFile>
#include <QGuiApplication>
#include <QLocale>
#include <QTemporaryDir>

#include "app/game/Game.h"
#include "engine/kernel/Log.h"
#include "run/save/PathConst.h"
#include "tools/rehearse/scenes/GainSteps.h"
#include "tools/rehearse/scenes/SceneSteps.h"

inline void PrintTo(const QString& text, std::ostream* out) {
    *out << text.toStdString();
}

namespace Tessaryn::Oathvane::Game {

/// The real game, in English, on files of its own: the same one for all tests, since a program bears only one. Each
/// begins at the login.
class PlayedGame : public testing::Test {
protected:
    void SetUp() override {
        rehearsal = &Game();
        if (!rehearsal->Find(QStringLiteral("LoginUI"))) Do({"scene Login"});
    }
    /// Does the steps of a rehearsal.
    void Do(std::initializer_list<const char*> lines) {
        for (const char* line : lines) rehearsal->Do(QString::fromUtf8(line));
    }
    /// From here on the game can't find this template: such tests come last.
    void Lose(const char* address) {
        static std::vector<std::unique_ptr<QTemporaryDir>> folders;
        folders.push_back(std::make_unique<QTemporaryDir>());
        QFile list(folders.back()->filePath("assets.txt"));
        ASSERT_TRUE(list.open(QFile::WriteOnly));
        list.write(QByteArray(address) + "\ttemplate\tgone.qml\n");
        list.close();
        rehearsal->Game().Assets().Add(folders.back()->path());
    }

    static Rehearsal& Game() {
        static Rehearsal* const game = Begin();
        return *game;
    }
    Rehearsal* rehearsal = nullptr;

private:
    static Rehearsal* Begin() {
        static QTemporaryDir home;
        static int count = 1;
        static char name[] = "menus_tests";
        static char* arguments[] = {name, nullptr};
        qputenv("SDL_AUDIODRIVER", "dummy");
        new QGuiApplication(count, arguments);
        Project::Const::PathConst::UseFolder(home.path());
        PrepareGame(AssetList::DataFolder(), QLocale(QLocale::English));
        auto* game = new Rehearsal({});
        AddGainSteps(*game);
        new SceneSteps(*game);
        game->Start();
        return game;
    }
};

}  // namespace Tessaryn::Oathvane::Game
