#pragma once
#include <map>
#include <set>

#include "tables/BG_EnemyGroup.h"
#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game::Runs {

/// What many runs tell about cards, companions, relics and enemies: how often a thing is offered after battles and
/// taken, how often runs are won that took it, and what each group of enemies costs.
class Ledger {
public:
    void Offer(const Row& thing) { ++things[&thing].offered; }
    void Take(const Row& thing) { taken.insert(&thing); }
    /// `share` of the leader's hit points went in a battle that was won.
    void Fight(const BG_EnemyGroup& group, bool isWon, float share);
    void EndRun(bool isWon);
    void Print() const;

private:
    struct Thing {
        int offered = 0;
        int runs = 0;  ///< that took it
        int won = 0;
    };
    struct Fights {
        int all = 0;
        int won = 0;
        float share = 0;
    };
    std::map<const Row*, Thing> things;
    std::set<const Row*> taken;  // by the running run
    std::map<const BG_EnemyGroup*, Fights> fights;
};

}  // namespace Tessaryn::Oathvane::Game::Runs
