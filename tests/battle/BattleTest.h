#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "battle/headless/BattleRunner.h"
#include "battle/rules/components/BuffComponents.h"
#include "tests/battle/BattleRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// A run that is about to fight. A test says who fights with what, starts, and looks at positions: 1 is the hero, 2 to
/// 4 are mates, 5 to 8 enemies.
class BattleTest : public ::testing::Test {
protected:
    BattleTest() { BeginRun(); }

    /// Until the player may act and the end of the battle is watched for, which begins ten frames after the start.
    void Start();
    /// Ends the player's turn and goes on to the next one.
    void EndTurn();
    /// Plays a card, if need be at a position.
    void Play(const QString& card, int position = 0) { battles->Play(card, position); }

    Entity& At(int position) { return battles.Get<Services::RoleService>().GetRoleByPos(position); }
    Components::AttrComponent& Attr(int position) { return At(position).Get<Components::AttrComponent>(); }
    int HpOf(int position) { return Attr(position).CurrentHp; }
    int ShieldOf(int position) { return Attr(position).Shield; }
    int LayersOf(int position, const BG_Buff& buff);
    void Give(int position, BG_Buff& buff, int layers);

    /// The role releases a skill now, whoever's turn it is.
    void Release(int position, BG_Skill& skill, int target = 0);

    /// The events since the last call, as lines; only those that begin with one of the names, if there are any.
    QStringList Events(const QStringList& names = {});
    /// The same as one text, which a failing test prints readably.
    std::string Told(const QStringList& names = {}) { return Events(names).join('\n').toStdString(); }
    void ListenFromNow();

    /// How many numbers streams have given since the day began. They begin anew.
    std::vector<int> DrawsOf(const std::vector<RandomType>& streams);
    int DrawsOf(RandomType stream) { return DrawsOf(std::vector{stream}).front(); }

    BattleRunner battles;
    QStringList log;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
