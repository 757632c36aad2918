#include "tools/rehearse/battles/BattleRehearsal.h"

#include "battle/headless/AutoPlayer.h"

namespace Tessaryn::Oathvane::Game {

using Battlefield::AutoPlayer;

BattleRehearsal::BattleRehearsal(Rehearsal& rehearsal) : battles(rehearsal), script(battles) {
    rehearsal.AddStep("battle", [this](const QStringList& words) { script.Battle(words); });
    rehearsal.AddStep("play", [this](const QStringList& words) { script.Play(words); });
    rehearsal.AddStep("ultimate", [this](const QStringList& words) { script.Ultimate(words); });
    rehearsal.AddStep("win", [this](const QStringList&) { script.Win(); });
    rehearsal.AddStep("lose", [this](const QStringList&) { script.Lose(); });
    rehearsal.AddStep("end", [this](const QStringList& words) {
        if (words != QStringList("turn")) throw Fault(QStringLiteral("only a turn can be ended"));
        script.EndTurn();
    });
    rehearsal.AddStep("fight", [this](const QStringList&) {
        battles.Settle();
        if (!AutoPlayer(AutoPlayer::Style::Careful).Finish(battles)) throw Fault(QStringLiteral("nobody wins"));
    });
    rehearsal.AddStep("state", [this, &rehearsal](const QStringList&) {
        for (const QString& line : script.State()) rehearsal.Print(line);
    });
}

}  // namespace Tessaryn::Oathvane::Game
