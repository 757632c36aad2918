#include "battle/headless/BattleScript.h"

#include "battle/headless/WrittenRun.h"
#include "run/Run.h"
#include "tables/BG_EnemyGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

namespace {

QList<int> Positions(const QStringList& words) {
    QList<int> positions;
    for (const QString& word : words) {
        bool isNumber = false;
        positions += word.toInt(&isNumber);
        if (!isNumber) throw Fault(word + QStringLiteral(" is no position"));
    }
    return positions;
}

}  // namespace

void BattleScript::Battle(const QStringList& words) {
    const WrittenRun run(words);
    if (run.Own().size() != 1) throw Fault(QStringLiteral("a battle is against one enemy group"));
    const BG_EnemyGroup& group = RowOfKey<BG_EnemyGroup>(run.Own().first());
    battles.Leave();
    run.Begin(battles.App());
    Run::Stage().f_CurStage(group.Id());
    Run::Stage().f_BattleComplete(false);
    battles.Start();
}

BattleSteps& BattleScript::Running() const {
    BattleSteps* steps = battles.Steps();
    if (!steps) throw Fault(QStringLiteral("there is no battle"));
    return *steps;
}

void BattleScript::Play(const QStringList& words) {
    auto parts = WrittenRun::PartsOf(words, {"on"});
    const QList<int> positions = Positions(parts["on"]);
    if (parts[""].size() != 1 || positions.size() > 1) throw Fault(QStringLiteral("play CARD [on POSITION]"));
    Running().Play(parts[""].first(), positions.value(0));
    battles.Settle();
}

void BattleScript::Ultimate(const QStringList& words) {
    Running().Ultimate(Positions(WrittenRun::PartsOf(words, {"on"})["on"]));
    battles.Settle();
}

void BattleScript::EndTurn() {
    Running().EndTurn();
    battles.Settle();
}

void BattleScript::Win() {
    battles.Settle();
    Running().Win();
    battles.Settle();
}

void BattleScript::Lose() {
    battles.Settle();
    Running().Lose();
    battles.Settle();
}

QStringList BattleScript::State() const {
    return Running().State();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
