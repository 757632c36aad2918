#include "tools/simulate/Simulation.h"

#include <cstdio>

#include "run/Run.h"

namespace Tessaryn::Oathvane::Game {

using Battlefield::AutoPlayer;

namespace {

constexpr int mostRounds = 100;

}  // namespace

QString Simulation::Record::Text() const {
    if (battles == 0) return QString(25, ' ');
    return QStringLiteral("%1 % %2 rounds %3 %")
        .arg(100.0 * won / battles, 5, 'f', 1)
        .arg(double(rounds) / battles, 5, 'f', 1)
        .arg(maxHp ? 100.0 * lostHp / maxHp : 0, 4, 'f', 0);
}

Simulation::Simulation(const AssetList& assets, QList<BG_Role*> heroes, GameDifficulty difficulty, QString seed)
    : battles(assets), journey(battles), heroes(std::move(heroes)), seed(std::move(seed)) {
    Battlefield::Run::System().f_DefaultDifficulty(difficulty);
    battles.SetFramesOfAPicture(0);
}

bool Simulation::Play(int number, const QList<BG_EnemyGroup*>& groups, bool showsEvents) {
    const int which = number % int(players.size()), battle = number / int(players.size());
    BG_EnemyGroup& group = *groups[battle % groups.size()];
    if (battle != metIn || !journey.MeetAgain()) {
        journey.Begin(*heroes[battle / groups.size() % heroes.size()], QStringLiteral("%1%2").arg(seed).arg(battle));
        journey.Meet(group);
        metIn = battle;
    }
    if (showsEvents) battles.Watch([](const QString& event) { std::puts(qPrintable(event)); });
    if (showsEvents) battles.SetFramesOfAPicture(1);
    AutoPlayer player(players[which], battle);
    int rounds = 0;
    try {
        battles.Start();
        for (; !battles.IsOver(); ++rounds) {
            if (showsEvents) std::puts(qPrintable(battles->State().join('\n')));
            if (rounds == mostRounds) throw Fault(QStringLiteral("it goes on and on\n") + battles->State().join('\n'));
            player.TakeTurn(battles);
            if (noted) noted->Add(battles->State());
        }
        if (noted) noted->AddRun();
    } catch (const std::exception& error) {
        std::printf("battle %d of seed %s, against %s, doesn't end: %s\n", number, qPrintable(seed),
                    qPrintable(group.Name()), error.what());
        return false;
    }
    Record& record = records[&group][which];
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
    std::printf("%-20s %-30s %-30s %s\n", "", "beginner: won, length, lost hp", "greedy", "careful");
    for (const BG_EnemyGroup* group : groups) {
        const auto found = records.find(group);
        if (found == records.end()) continue;
        std::printf("%-20s", qPrintable(group->Name()));
        for (const Record& record : found->second) std::printf(" %-30s", qPrintable(record.Text()));
        std::puts("");
    }
}

}  // namespace Tessaryn::Oathvane::Game
