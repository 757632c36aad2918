#pragma once
#include <map>

#include "battle/headless/BattleRunner.h"
#include "engine/talk/core/TalkBook.h"
#include "tables/BG_Role.h"
#include "tools/simulate/runs/Ledger.h"
#include "tools/simulate/runs/Likeness.h"
#include "tools/simulate/runs/Purse.h"
#include "tools/simulate/runs/Ways.h"

namespace Tessaryn::Oathvane::Game::Runs {

/// Runs from their first day to their end, by the game's own rules, with a player who plays alone. Difficulties and
/// heroes take turns.
class WholeRuns {
public:
    struct Manner {
        int level = 0;             ///< of the hero: higher ones may find more cards
        bool followsWays = false;  ///< the player goes one of the hero's ways to win, instead of taking what is rarest
    };

    WholeRuns(Battlefield::BattleRunner& battles, QList<BG_Role*> heroes, QList<GameDifficulty> difficulties,
              const TalkBook& talks, QString seed, Manner manner);

    /// The number decides everything in the run, whatever was played before. Tells each day when asked to. Throws a
    /// Fault when the run gets stuck.
    void Play(int number, bool tells = false);
    void Print() const;
    void PrintTables() const {
        ledger.Print();
        ways.Print();
    }

private:
    struct Record {
        int runs = 0;
        int won = 0;
        std::map<int, int> lostOn{};  ///< the runs that a day has ended
        void End(bool isWon, int date);
    };
    void Begin(int number);
    void ResetProfile();

    Battlefield::BattleRunner& battles;
    QList<BG_Role*> heroes;
    QList<GameDifficulty> difficulties;
    const TalkBook& talks;
    QString seed;
    Manner manner;
    QList<int> eventCounts;
    int begun = 0;
    int longestTurn = 0;
    std::map<GameDifficulty, std::map<const BG_Role*, Record>> records;  ///< nobody stands for all heroes together
    Ledger ledger;
    Purse purse;
    Likeness likeness;
    Ways ways;
};

}  // namespace Tessaryn::Oathvane::Game::Runs
