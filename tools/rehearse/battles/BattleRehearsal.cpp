#include "tools/rehearse/battles/BattleRehearsal.h"

namespace Tessaryn::Oathvane::Game {

BattleRehearsal::BattleRehearsal(Rehearsal& rehearsal) : rehearsal(rehearsal) {
    rehearsal.AddStep("battle", [this](const QStringList& words) { Script().Battle(words); });
    rehearsal.AddStep("play", [this](const QStringList& words) { Script().Play(words); });
    rehearsal.AddStep("ultimate", [this](const QStringList& words) { Script().Ultimate(words); });
    rehearsal.AddStep("end", [this](const QStringList& words) {
        if (words != QStringList("turn")) throw Fault(QStringLiteral("only a turn can be ended"));
        Script().EndTurn();
    });
    rehearsal.AddStep("state", [this](const QStringList&) {
        for (const QString& line : Script().State()) this->rehearsal.Print(line);
    });
}

Battlefield::BattleRunner& BattleRehearsal::Battles() {
    if (!battles) battles = std::make_unique<Battlefield::BattleRunner>(rehearsal.Game().AppScope());
    return *battles;
}

Battlefield::BattleScript BattleRehearsal::Script() {
    return Battlefield::BattleScript(Battles());
}

}  // namespace Tessaryn::Oathvane::Game
