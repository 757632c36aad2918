// Plays battles by the thousand against every enemy group and tells how they go:
//
//     build/simulate --battles 10000 --seed autumn
//     build/simulate --only 4711 --seed autumn --events      # one of them again, event by event
//     build/simulate --hero Osier --difficulty Hard          # heroes take turns, on Easy, unless told otherwise
//     build/simulate --runs 300 --seed 5                     # whole runs, by the game's own rules
//     build/simulate --runs 300 --seed 5 --only 17           # one of them again, day by day
//     build/simulate --runs 6000 --tables                    # what each card, companion, relic and group does to runs
//     build/simulate --runs 6000 --tables --level 8          # with the cards that a hero learns later
//     build/simulate --runs 6000 --tables --ways             # by somebody who plans a deck
//     build/simulate --runs 300 --digest                     # also a checksum of all that has happened
//
// Stops with an error at the first battle or run that doesn't end.
#include <QCommandLineParser>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QFile>
#include <cstdio>

#include "engine/files/AssetList.h"
#include "tables/Content.h"
#include "tools/simulate/Digest.h"
#include "tools/simulate/Simulation.h"
#include "tools/simulate/runs/WholeRuns.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

bool PlayRuns(const QCommandLineParser& options, const QString& data, const QList<BG_Role*>& heroes,
              const EnumMember& difficulty) {
    QList<GameDifficulty> difficulties{GameDifficulty::Easy, GameDifficulty::Normal, GameDifficulty::Hard};
    if (options.isSet("difficulty")) difficulties = {GameDifficulty(difficulty.value)};
    Battlefield::BattleRunner battles{AssetList(data)};
    QFile file(data + QStringLiteral("/content.talks"));
    if (!file.open(QFile::ReadOnly)) throw Fault(QStringLiteral("there are no talks"));
    const TalkBook talks = TalkBook::Read(file.readAll());
    Runs::WholeRuns runs(battles, heroes, difficulties, talks, options.value("seed"),
                         {options.value("level").toInt(), options.isSet("ways")});
    const bool isOne = options.isSet("only");
    const int first = isOne ? options.value("only").toInt() : 0;
    const int end = isOne ? first + 1 : options.value("runs").toInt();
    const bool showsEvents = isOne && options.isSet("events");
    if (showsEvents) battles.Watch([](const QString& event) { std::puts(qPrintable(event)); });
    battles.SetFramesOfAPicture(showsEvents ? 1 : 0);

    QElapsedTimer clock;
    clock.start();
    Digest digest;
    for (int number = first; number < end; ++number) {
        try {
            runs.Play(number, isOne);
            if (options.isSet("digest")) digest.AddProfile();
        } catch (const std::exception& error) {
            std::printf("run %d of seed %s gets stuck: %s\n", number, qPrintable(options.value("seed")), error.what());
            return false;
        }
    }
    if (options.isSet("digest")) std::printf("digest %s\n", qPrintable(digest.Text()));
    if (isOne) return true;
    runs.Print();
    if (options.isSet("tables")) runs.PrintTables();
    const double seconds = double(clock.elapsed()) / 1000;
    std::printf("%d runs in %.1f s, %.0f runs/s\n", end, seconds, end / seconds);
    return true;
}

int Simulate() {
    QCommandLineParser options;
    options.addHelpOption();
    // The long check asks for more.
    const QString usual = qEnvironmentVariable("OATHVANE_LONG").isEmpty() ? "2000" : "100000";
    options.addOptions({{"battles", QStringLiteral("how many (%1)").arg(usual), "N", usual},
                        {"seed", "another one gives other battles", "TEXT", "Oathvane"},
                        {"group", "only against this enemy group", "NAME"},
                        {"hero", "only with this one", "NAME"},
                        {"difficulty", "Easy, Normal or Hard (Easy)", "NAME", "Easy"},
                        {"runs", "so many whole runs instead, on all difficulties", "N"},
                        {"level", "of the heroes, 0 to 8: higher ones find more cards", "N", "0"},
                        {"ways", "the player goes the heroes' ways to win, in turns"},
                        {"tables", "also how cards, companions, relics and enemies do in whole runs"},
                        {"only", "just this battle or run", "NUMBER"},
                        {"digest", "also a checksum of all that has happened"},
                        {"events", "prints every event"}});
    options.process(*QCoreApplication::instance());

    const QString data = AssetList::DataFolder();
    Tessaryn::Oathvane::Project::Database::ReadContent(data);
    const QString wanted = options.value("group");
    const auto groups = BG_EnemyGroup::FindEntities([&](const BG_EnemyGroup& group) {
        return !group.f_Enemy().isEmpty() && (wanted.isEmpty() || group.Name() == wanted);
    });
    if (groups.isEmpty()) throw Fault(QStringLiteral("there is no such enemy group"));

    const auto heroes = BG_Role::FindEntities([&](const BG_Role& role) {
        return role.f_NpcType() == NpcTypes::MainRole &&
               (!options.isSet("hero") || role.f_name() == options.value("hero"));
    });
    if (heroes.isEmpty()) throw Fault(QStringLiteral("there is no such hero"));
    const EnumMember* difficulty = InfoOf(GameDifficulty()).Find(options.value("difficulty"));
    if (!difficulty) throw Fault(QStringLiteral("there is no such difficulty"));

    const LogCatcher errorsOnly([](const QString& line, bool isError) {
        if (isError) std::fprintf(stderr, "%s\n", qPrintable(line));
    });
    if (options.isSet("runs")) return PlayRuns(options, data, heroes, *difficulty) ? 0 : 1;
    Simulation simulation{AssetList(data), heroes, GameDifficulty(difficulty->value), options.value("seed")};
    Digest digest;
    if (options.isSet("digest")) simulation.Note(digest);
    if (options.isSet("only"))
        return simulation.Play(options.value("only").toInt(), groups, options.isSet("events")) ? 0 : 1;
    const int count = options.value("battles").toInt();
    QElapsedTimer clock;
    clock.start();
    for (int number = 0; number < count; ++number)
        if (!simulation.Play(number, groups, options.isSet("events"))) return 1;
    simulation.Print(groups);
    if (options.isSet("digest")) {
        digest.AddProfile();
        std::printf("digest %s\n", qPrintable(digest.Text()));
    }
    const double seconds = double(clock.elapsed()) / 1000;
    std::printf("%d battles in %.1f s, %.0f battles/s\n", count, seconds, count / seconds);
    return 0;
}

}  // namespace

int main(int count, char** words) try {
    QCoreApplication application(count, words);
    return Simulate();
} catch (const std::exception& error) {
    std::fprintf(stderr, "simulate: %s\n", error.what());
    return 2;
}
