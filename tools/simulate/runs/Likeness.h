#pragma once
#include <array>
#include <map>
#include <set>

#include "tables/BG_EnemyGroup.h"
#include "tables/BG_Events.h"
#include "tables/BG_Quest.h"
#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game::Runs {

/// How much two runs have in common: the quests they took on, the enemies they fought, and whom they met by the road.
/// Only runs that came to the last day count, each beside the one before it of the same hero and difficulty.
class Likeness {
public:
    void Meet(const BG_Quest& quest) { running[0].insert(&quest); }
    void Meet(const BG_EnemyGroup& enemies) { running[1].insert(&enemies); }
    void Meet(const BG_Events& event) { running[2].insert(&event); }
    void EndRun(bool isWon);
    void Print() const;

private:
    using Met = std::array<std::set<const Row*>, 3>;
    Met running;
    std::map<std::pair<const BG_Role*, GameDifficulty>, Met> latest;
    std::array<double, 3> shared{};  ///< of all pairs
    double sharedOfAll = 0;
    int pairs = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Runs
