#pragma once
#include <map>
#include <set>
#include <vector>

#include "tables/BG_EnemyGroup.h"
#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game::Runs {

/// What many runs tell about cards, companions, relics and enemies: how often a thing is offered after battles and
/// taken, what it does to the chance of winning, and what each group of enemies costs.
///
/// Whoever has taken something late has come far already, and wins more often whatever it was. So each thing is
/// measured against all runs of the same hero, on the same difficulty, that stood at their rewards on the same day.
class Ledger {
public:
    /// The run stands at the rewards of a battle.
    void OpenRewards();
    void Offer(const Row& thing) { ++things[&thing].offered; }
    void Take(const Row& thing);
    /// `share` of the leader's hit points went in a battle that was won.
    void Fight(const BG_EnemyGroup& group, bool isWon, float share);
    void EndRun(bool isWon);
    void Print() const;

private:
    struct Moment {
        const BG_Role* hero;
        GameDifficulty difficulty;
        int day;
        auto operator<=>(const Moment&) const = default;
    };
    struct Runs {
        int all = 0;
        int won = 0;
        void Add(bool isWon) {
            ++all;
            won += isWon;
        }
    };
    struct Thing {
        int offered = 0;
        int taken = 0;
        std::map<Moment, Runs> runs{};  ///< by when they took it first
    };
    struct Fights {
        int all = 0;
        int won = 0;
        float share = 0;
    };
    struct Line;
    template <class Class>
    void PrintThings(const char* title) const;

    std::map<Moment, Runs> moments;
    std::map<const Row*, Thing> things;
    std::map<const BG_EnemyGroup*, Fights> fights;

    std::vector<Moment> passed;  // by the running run
    std::map<const Row*, Moment> taken;
};

}  // namespace Tessaryn::Oathvane::Game::Runs
