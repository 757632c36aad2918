#pragma once
#include <QStringList>

#include "battle/headless/Battleground.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Battles from a written script, with rows named by their keys:
///
///     battle WolfPack deck SwordStroke SwordStroke Feint mates Garth
///     play Feint on 5
///     end turn
///     state
///
/// Each step gets the words behind its name, and is over when the player may act again.
class BattleScript {
public:
    explicit BattleScript(Battleground& battles) : battles(battles) {}

    /// `GROUP [hero ROLE] [deck CARD …] …`: straight into a battle, with a fresh run as `WrittenRun` reads it.
    void Battle(const QStringList& words);
    /// `CARD [on POSITION]`
    void Play(const QStringList& words);
    /// `[on POSITION …]`
    void Ultimate(const QStringList& words);
    void EndTurn();
    /// As a last blow would end it.
    void Win();
    void Lose();
    QStringList State() const;

private:
    BattleSteps& Running() const;

    Battleground& battles;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
