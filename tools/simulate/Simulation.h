#pragma once
#include <array>

#include "battle/headless/AutoPlayer.h"
#include "tools/simulate/Digest.h"
#include "tools/simulate/Journey.h"

namespace Tessaryn::Oathvane::Game {

/// Battles against all enemy groups in turn, each in a run as it is likely to be by then, and how they went.
class Simulation {
public:
    Simulation(const AssetList& assets, QList<BG_Role*> heroes, GameDifficulty difficulty, QString seed);

    /// The number decides everything: group, player, hero, run and battle. Three in a row are the same battle, fought
    /// by each of the players. False when it doesn't end.
    bool Play(int number, const QList<BG_EnemyGroup*>& groups, bool showsEvents = false);
    /// Takes in how each battle goes from now on.
    void Note(Digest& digest) { noted = &digest; }
    void Print(const QList<BG_EnemyGroup*>& groups) const;

private:
    static constexpr std::array players = {Battlefield::AutoPlayer::Style::Beginner,
                                           Battlefield::AutoPlayer::Style::Greedy,
                                           Battlefield::AutoPlayer::Style::Careful};
    /// How one kind of player fares against one group.
    struct Record {
        int battles = 0, won = 0, rounds = 0;
        int lostHp = 0;  ///< of the main role, in battles won
        int maxHp = 0;
        QString Text() const;
    };

    Battlefield::BattleRunner battles;
    Journey journey;
    QList<BG_Role*> heroes;
    QString seed;
    int metIn = -1;  ///< the battle that the run was made for
    std::map<const BG_EnemyGroup*, std::array<Record, players.size()>> records;
    Digest* noted = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game
