#include "tools/simulate/runs/Ledger.h"

#include <algorithm>
#include <cstdio>

#include "tables/BG_HolyRelic.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Runs {

void Ledger::Fight(const BG_EnemyGroup& group, bool isWon, float share) {
    Fights& record = fights[&group];
    ++record.all;
    record.won += isWon;
    if (isWon) record.share += share;
}

void Ledger::EndRun(bool isWon) {
    for (const Row* thing : taken) {
        ++things[thing].runs;
        things[thing].won += isWon;
    }
    taken.clear();
}

void Ledger::Print() const {
    constexpr int tooFew = 20;
    const auto table = [&]<class Class>(const char* title) {
        std::vector<std::pair<const Row*, Thing>> rows;
        for (const auto& [row, thing] : things)
            if (Class::GetEntity(row->Id()) == row && thing.runs >= tooFew) rows.emplace_back(row, thing);
        const auto rate = [](const Thing& thing) { return 100.0 * thing.won / thing.runs; };
        std::sort(rows.begin(), rows.end(),
                  [&](const auto& a, const auto& b) { return rate(a.second) > rate(b.second); });
        std::printf("\n%-28s offered   taken by   won with it\n", title);
        for (const auto& [row, thing] : rows)
            std::printf("%-28s %7d %10d %10.0f %%\n", qPrintable(row->Name()), thing.offered, thing.runs, rate(thing));
    };
    table.operator()<BG_Skill>("cards");
    table.operator()<BG_Role>("companions");
    table.operator()<BG_HolyRelic>("relics");
    std::printf("\n%-28s  fought       won   costs of the leader's life\n", "enemies");
    for (const auto& [group, record] : fights)
        std::printf("%-28s %7d %7.0f %% %7.0f %%\n", qPrintable(group->Name()), record.all,
                    100.0 * record.won / record.all, record.won ? 100.0 * double(record.share) / record.won : 0);
}

}  // namespace Tessaryn::Oathvane::Game::Runs
