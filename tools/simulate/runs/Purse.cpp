#include "tools/simulate/runs/Purse.h"

#include <algorithm>
#include <cstdio>

#include "run/Run.h"

namespace Tessaryn::Oathvane::Game::Runs {

void Purse::BeginRun() {
    ++runs;
    held = 0;
    Book("the first day");
}

void Purse::Book(const char* what) {
    const int now = Battlefield::Run::BasicData().f_Money(), change = now - held;
    held = now;
    if (change == 0) return;
    Entry& entry = entries[what];
    ++entry.times;
    entry.gain += change;
}

void Purse::Print() const {
    const auto table = [this](const char* title, int sign) {
        long long all = 0;
        for (const auto& [what, entry] : entries) all += std::max(0LL, sign * entry.gain);
        std::printf("%-26s a run   times   of 100\n", title);
        for (const auto& [what, entry] : entries)
            if (sign * entry.gain > 0)
                std::printf("  %-22s %7.0f %7.1f %8.1f\n", what.c_str(), double(sign * entry.gain) / runs,
                            double(entry.times) / runs, 100.0 * double(sign * entry.gain) / double(all));
    };
    table("silver earned", 1);
    table("silver spent", -1);
}

}  // namespace Tessaryn::Oathvane::Game::Runs
