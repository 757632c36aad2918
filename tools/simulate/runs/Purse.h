#pragma once
#include <map>
#include <string>

namespace Tessaryn::Oathvane::Game::Runs {

/// Where the silver of many runs comes from, and what it goes to.
class Purse {
public:
    void BeginRun();
    /// What has changed since the last booking belongs to this.
    void Book(const char* what);
    void Print() const;

private:
    struct Entry {
        long long gain = 0;  ///< less than 0: it costs more than it brings
        int times = 0;
    };
    int held = 0;  // when it was booked last
    int runs = 0;
    std::map<std::string, Entry> entries;
};

}  // namespace Tessaryn::Oathvane::Game::Runs
