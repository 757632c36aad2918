// Plays battles by the thousand against every enemy group and tells how they go:
//
//     build/simulate --battles 10000 --seed autumn
//     build/simulate --only 4711 --seed autumn --events      # one of them again, event by event
//
// Stops with an error at the first battle that doesn't end.
#include <QCommandLineParser>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <cstdio>

#include "battle/headless/AutoPlayer.h"
#include "battle/rules/Run.h"
#include "engine/files/AssetList.h"
#include "tables/Content.h"
#include "tools/simulate/Journey.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using Battlefield::AutoPlayer;

namespace {

constexpr int mostRounds = 100;

/// How one kind of player fares against one group.
struct Record {
    int battles = 0, won = 0, rounds = 0;
    int lostHp = 0;  ///< of the main role, in battles won
    int maxHp = 0;

    QString Text() const {
        if (battles == 0) return QString(25, ' ');
        return QStringLiteral("%1 % %2 rounds %3 %")
            .arg(100.0 * won / battles, 5, 'f', 1)
            .arg(double(rounds) / battles, 5, 'f', 1)
            .arg(maxHp ? 100.0 * lostHp / maxHp : 0, 4, 'f', 0);
    }
};

class Simulation {
public:
    Simulation(const AssetList& assets, QString seed) : battles(assets), journey(battles), seed(std::move(seed)) {}

    /// The number decides everything: group, player, run and battle. False when the battle doesn't end.
    bool Play(int number, const QList<BG_EnemyGroup*>& groups, bool showsEvents);
    void Print(const QList<BG_EnemyGroup*>& groups) const;

private:
    Battlefield::BattleRunner battles;
    Journey journey;
    QString seed;
    std::map<const BG_EnemyGroup*, std::array<Record, 2>> records;
};

bool Simulation::Play(int number, const QList<BG_EnemyGroup*>& groups, bool showsEvents) {
    BG_EnemyGroup& group = *groups[(number / 2) % groups.size()];
    const auto style = number % 2 ? AutoPlayer::Style::Greedy : AutoPlayer::Style::Random;
    journey.LeadTo(group, QStringLiteral("%1%2").arg(seed).arg(number));
    if (showsEvents) battles.Watch([](const QString& event) { std::puts(qPrintable(event)); });
    AutoPlayer player(style, number);
    int rounds = 0;
    try {
        battles.Start();
        for (; !battles.IsOver(); ++rounds) {
            if (showsEvents) std::puts(qPrintable(battles->State().join('\n')));
            if (rounds == mostRounds) throw Fault(QStringLiteral("it goes on and on\n") + battles->State().join('\n'));
            player.TakeTurn(battles);
        }
    } catch (const std::exception& error) {
        std::printf("battle %d of seed %s, against %s, doesn't end: %s\n", number, qPrintable(seed),
                    qPrintable(group.Name()), error.what());
        return false;
    }
    Record& record = records[&group][number % 2];
    ++record.battles;
    record.rounds += rounds;
    if (!battles.IsVictory()) return true;
    const auto& hero =
        battles.Get<Project::Services::RoleService>().GetPlayer()->Get<Battlefield::Components::AttrComponent>();
    ++record.won;
    record.lostHp += Battlefield::Run::BasicData().f_CurHp() - hero.CurrentHp;
    record.maxHp += hero.MaxHp;
    return true;
}

void Simulation::Print(const QList<BG_EnemyGroup*>& groups) const {
    std::printf("%-20s %-28s %s\n", "", "random: won, length, lost hp", "greedy");
    for (const BG_EnemyGroup* group : groups) {
        const auto found = records.find(group);
        if (found == records.end()) continue;
        std::printf("%-20s %s     %s\n", qPrintable(group->Name()), qPrintable(found->second[0].Text()),
                    qPrintable(found->second[1].Text()));
    }
}

int Simulate() {
    QCommandLineParser options;
    options.addHelpOption();
    // The long check asks for more.
    const QString usual = qEnvironmentVariable("OATHVANE_LONG").isEmpty() ? "2000" : "100000";
    options.addOptions({{"battles", QStringLiteral("how many (%1)").arg(usual), "N", usual},
                        {"seed", "another one gives other battles", "TEXT", "Oathvane"},
                        {"group", "only against this enemy group", "NAME"},
                        {"only", "just this battle", "NUMBER"},
                        {"events", "prints every event"}});
    options.process(*QCoreApplication::instance());

    const QString data = AssetList::DataFolder();
    Tessaryn::Oathvane::Project::Database::ReadContent(data);
    const QString wanted = options.value("group");
    const auto groups = BG_EnemyGroup::FindEntities([&](const BG_EnemyGroup& group) {
        return !group.f_Enemy().isEmpty() && (wanted.isEmpty() || group.Name() == wanted);
    });
    if (groups.isEmpty()) throw Fault(QStringLiteral("there is no such enemy group"));

    const LogCatcher errorsOnly([](const QString& line, bool isError) {
        if (isError) std::fprintf(stderr, "%s\n", qPrintable(line));
    });
    Simulation simulation{AssetList(data), options.value("seed")};
    if (options.isSet("only"))
        return simulation.Play(options.value("only").toInt(), groups, options.isSet("events")) ? 0 : 1;
    const int count = options.value("battles").toInt();
    QElapsedTimer clock;
    clock.start();
    for (int number = 0; number < count; ++number)
        if (!simulation.Play(number, groups, options.isSet("events"))) return 1;
    simulation.Print(groups);
    std::printf("%d battles in %.1f s\n", count, double(clock.elapsed()) / 1000);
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
