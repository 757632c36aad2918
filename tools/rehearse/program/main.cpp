// rehearse: plays the real game from a text script and shows what a player would see.
//
//     rehearse [--home DIR] [--content DIR]… [--seed TEXT] [--language cn|en] [--size 1920x1080] SCRIPT
//
// Ends with 0 when everything that the script expects held. `--home` keeps the game's files; without it they lie in a
// folder that is gone at the end.

#include <unistd.h>

#include <QCommandLineParser>
#include <QDir>
#include <QFile>
#include <QGuiApplication>
#include <QLocale>
#include <QTemporaryDir>
#include <iostream>

#include "app/game/Game.h"
#include "battle/rules/trees/BattleTrees.h"
#include "engine/account/LocalStore.h"
#include "engine/account/StorePlatform.h"
#include "engine/kernel/Random.h"
#include "engine/talk/Talks.h"
#include "run/chance/RandomService.h"
#include "run/save/PathConst.h"
#include "tools/bake/AddContent.h"
#include "tools/rehearse/Rehearsal.h"
#include "tools/rehearse/cards/CardSheets.h"
#include "tools/rehearse/cards/Pages.h"
#include "tools/rehearse/days/DayStep.h"
#include "tools/rehearse/journey/JourneyStep.h"
#include "tools/rehearse/program/Fumbler.h"
#include "tools/rehearse/scenes/GainSteps.h"
#include "tools/rehearse/scenes/SceneSteps.h"
#include "tools/rehearse/tales/TaleSteps.h"

using namespace Tessaryn;

namespace {

/// The store's answers and the calls that it received.
void AddStoreSteps(Rehearsal& rehearsal) {
    rehearsal.AddStep(
        "store",
        [&rehearsal](const QStringList& words) {
            if (!rehearsal.Game().IsRunning()) return LocalStore::QueueForStart(words);
            auto& store = dynamic_cast<LocalStore&>(rehearsal.Get<StorePlatform>());
            if (words.value(0) == u"calls") return rehearsal.Print(store.Calls().join(u' '));
            for (const QString& outcome : words) store.Queue(outcome);
        },
        Rehearsal::When::Always);
}

/// What a failing disk does: the next start can't read the save file.
void AddDamageStep(Rehearsal& rehearsal) {
    rehearsal.AddStep(
        "damage",
        [](const QStringList&) {
            QFile file(Oathvane::Game::Project::Const::PathConst::SaveFilePath());
            if (!file.open(QFile::WriteOnly) || file.write("?") != 1) throw Fault("can't write " + file.fileName());
        },
        Rehearsal::When::Always);
}

/// The player looks at another app.
void AddAwayStep(Rehearsal& rehearsal) {
    rehearsal.AddStep("away", [&rehearsal](const QStringList&) { Oathvane::Game::GoAway(rehearsal.Game()); });
}

/// The same program again, from a later line of the script, with nothing kept but the game's files.
void RunAnew(char** words, const QString& home, bool isOwnHome, int line) {
    std::cout << std::flush;
    QList<QByteArray> arguments{words[0], "--home", home.toLocal8Bit(), "--from", QByteArray::number(line)};
    if (isOwnHome) arguments += "--own-home";
    bool isValue = false;
    for (char** word = words + 1; *word; ++word) {
        const QByteArray text(*word);
        const bool isOld = text == "--home" || text == "--from";
        if (!isValue && !isOld && text != "--own-home") arguments += text;
        isValue = isOld;
    }
    std::vector<char*> pointers;
    for (QByteArray& argument : arguments) pointers.push_back(argument.data());
    pointers.push_back(nullptr);
    execv("/proc/self/exe", pointers.data());
    throw Fault("the game can't be begun anew");
}

}  // namespace

int main(int count, char** words) try {
    // The window is never seen, and the sound never heard.
    qputenv("SDL_AUDIODRIVER", "dummy");
    QGuiApplication app(count, words);
    app.setApplicationName(QStringLiteral("Oathvane"));
    app.setOrganizationName(QStringLiteral("Tessaryn"));

    QCommandLineParser line;
    line.addOptions({{"home", "where the game keeps its files", "folder"},
                     {"content", "more content, on top of the game's own", "folder"},
                     {"seed", "the seed text of new runs", "text", "REHEARSE"},
                     {"language", "cn or en", "language", "en"},
                     {"size", "of the window", "pixels", "1920x1080"},
                     {"from", "the first line to play", "number", "1"},
                     {"own-home", "the home is a passing one, and goes at the end"}});
    line.addPositionalArgument("script", "what to play");
    line.addHelpOption();
    line.process(app);
    if (line.positionalArguments().size() != 1) line.showHelp(2);

    QString home = line.value("home");
    const bool isOwnHome = home.isEmpty() || line.isSet("own-home");
    if (home.isEmpty()) {
        QTemporaryDir made;
        made.setAutoRemove(false);
        home = made.path();
    }
    struct Cleaning {
        QString folder;
        ~Cleaning() {
            if (!folder.isEmpty()) QDir(folder).removeRecursively();
        }
    } cleaning{isOwnHome ? home : QString()};
    Oathvane::Game::Project::Const::PathConst::UseFolder(home);
    GeneralRandom().Seed(qHash(line.value("seed"), 0));
    Oathvane::Game::Battlefield::Services::RandomService::UseSeedText(line.value("seed"));

    const QString data = AssetList::DataFolder();
    // From Taiwan: whoever speaks any Chinese gets all of the game in Chinese.
    const bool isChinese = line.value("language") == u"cn";
    Oathvane::Game::PrepareGame(data,
                                isChinese ? QLocale(QLocale::Chinese, QLocale::Taiwan) : QLocale(QLocale::English));

    std::vector<Oathvane::Baking::AddedContent> added;
    for (const QString& folder : line.values("content")) added.push_back(Oathvane::Baking::AddContent(folder));

    const QStringList size = line.value("size").split(u'x');
    Rehearsal rehearsal({.size = {size.value(0).toInt(), size.value(1).toInt()}, .dataFolder = data});
    AddAwayStep(rehearsal);
    Fumbler::AddStep(rehearsal);
    AddStoreSteps(rehearsal);
    AddDamageStep(rehearsal);
    Oathvane::Game::AddGainSteps(rehearsal);
    Oathvane::Game::AddDayStep(rehearsal);
    Oathvane::Game::BattleRehearsal battles(rehearsal);
    Oathvane::Game::CardSheets cards(rehearsal, battles);
    Oathvane::Game::Pages pages(rehearsal);
    Oathvane::Game::SceneSteps scenes(rehearsal);
    Oathvane::Game::TaleSteps tales(rehearsal);
    Oathvane::Game::AddJourneyStep(rehearsal);
    rehearsal.Started = [&] {
        auto& known = rehearsal.Get<Oathvane::Game::Project::Services::BattleTrees>();
        for (const auto& content : added) {
            for (const auto& tree : content.trees) known.Add(tree);
            rehearsal.Get<Talks>().Add(content.talks);
        }
    };
    rehearsal.BeginAnew = [&](int next) { RunAnew(words, home, isOwnHome, next); };
    return rehearsal.Play(line.positionalArguments().first(), line.value("from").toInt()) ? 0 : 1;
} catch (const std::exception& error) {
    std::cerr << "rehearse: " << error.what() << std::endl;
    return 1;
}
