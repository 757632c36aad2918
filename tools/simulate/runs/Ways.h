#pragma once
#include <optional>
#include <set>
#include <vector>

#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game::Runs {

/// A way for a hero to win: cards and relics that make more of each other.
struct Way {
    const char* hero;
    const char* name;
    std::vector<const char*> pieces;

    std::set<const Row*> Rows() const;
};

/// Each hero has three. Tells whether they open early enough in most runs, and whether they win.
class Ways {
public:
    Ways();

    /// With a number, 0 to 2, the player goes that way.
    void BeginRun(std::optional<int> number);
    /// The run could have this.
    void See(const Row& thing);
    /// Whoever goes a way takes what belongs to it first.
    bool IsWanted(const Row& thing) const;
    void EndRun(bool isWon);
    void Print() const;

private:
    struct Record {
        Way way;
        std::set<const Row*> rows;
        int runs = 0;  ///< of this hero
        int open = 0;
        int followed = 0;
        int won = 0;  ///< by those who followed it
        bool isRunning = false;
        int seen = 0;  ///< pieces, by the running run
    };
    std::vector<Record> records;
    Record* followed = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Runs
