#include "tools/simulate/runs/Ledger.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "run/Run.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Runs {

namespace {

constexpr int tooFew = 100;             // runs that tell nothing yet
constexpr double most = 12, least = 8;  // points that a thing may raise and lower the chance of winning

NpcQuality QualityOf(const BG_Skill& card) {
    return card.f_Quality();
}
NpcQuality QualityOf(const BG_HolyRelic& relic) {
    return relic.f_Quality();
}
NpcQuality QualityOf(const BG_Role& mate) {
    return mate.f_NpcQuality();
}

}  // namespace

/// One thing in a table.
struct Ledger::Line {
    const Row* row;
    NpcQuality quality;
    int runs = 0;
    double points = 0;  ///< that it adds to the chance of winning
    double doubt = 0;   ///< twice the standard error
};

void Ledger::OpenRewards() {
    const BG_BasicData& data = Battlefield::Run::BasicData();
    passed.push_back({data.f_MainRole(), Battlefield::Run::System().f_DefaultDifficulty(), data.f_Date()});
}

void Ledger::Take(const Row& thing) {
    ++things[&thing].taken;
    taken.emplace(&thing, passed.back());
}

void Ledger::Fight(const BG_EnemyGroup& group, bool isWon, float share) {
    Fights& record = fights[&group];
    ++record.all;
    record.won += isWon;
    if (isWon) record.share += share;
}

void Ledger::EndRun(bool isWon) {
    for (const Moment& moment : passed) moments[moment].Add(isWon);
    for (const auto& [thing, moment] : taken) things[thing].runs[moment].Add(isWon);
    passed.clear();
    taken.clear();
}

template <class Class>
void Ledger::PrintThings(const char* title) const {
    std::vector<Line> lines;
    std::map<NpcQuality, std::pair<double, int>> rarities;  // points of all runs, and how many
    for (const auto& [row, thing] : things) {
        if (Class::GetEntity(row->Id()) != row) continue;
        Line line{row, QualityOf(static_cast<const Class&>(*row))};
        double won = 0, expected = 0, spread = 0;
        for (const auto& [moment, runs] : thing.runs) {
            const Runs& all = moments.at(moment);
            const double chance = double(all.won) / all.all;
            line.runs += runs.all;
            won += runs.won;
            expected += chance * runs.all;
            spread += chance * (1 - chance) * runs.all;
        }
        if (line.runs > 0) {
            line.points = 100 * (won - expected) / line.runs;
            line.doubt = 200 * std::sqrt(spread) / line.runs;
            rarities[line.quality].first += line.points * line.runs;
            rarities[line.quality].second += line.runs;
        }
        lines.push_back(line);
    }
    for (Line& line : lines)
        if (const auto& [points, runs] = rarities[line.quality]; runs > 0) line.points -= points / runs;
    std::sort(lines.begin(), lines.end(), [](const Line& a, const Line& b) { return a.points > b.points; });

    std::printf("\n%-24s %-6s  offered  taken  points over its rarity\n", title, "");
    int outside = 0;
    for (const Line& line : lines) {
        const Thing& thing = things.at(line.row);
        std::printf("%-24s %-6s %8d %5.0f %%", qPrintable(line.row->Name()), qPrintable(ToText(line.quality)),
                    thing.offered, 100.0 * thing.taken / std::max(1, thing.offered));
        const bool isOutside = line.points - line.doubt > most || line.points + line.doubt < -least;
        if (line.runs >= tooFew)
            std::printf(" %+7.1f ± %.1f%s", line.points, line.doubt, isOutside ? "  outside the limits" : "");
        outside += line.runs >= tooFew && isOutside;
        std::puts("");
    }
    std::printf("%d of %d %s raise the chance of winning by more than %.0f points or lower it by more than %.0f\n",
                outside, int(lines.size()), title, most, least);
}

void Ledger::Print() const {
    PrintThings<BG_Skill>("cards");
    PrintThings<BG_Role>("companions");
    PrintThings<BG_HolyRelic>("relics");
    std::printf("\n%-28s  fought       won   costs of the leader's life\n", "enemies");
    for (const auto& [group, record] : fights)
        std::printf("%-28s %7d %7.0f %% %7.0f %%\n", qPrintable(group->Name()), record.all,
                    100.0 * record.won / record.all, record.won ? 100.0 * double(record.share) / record.won : 0);
}

}  // namespace Tessaryn::Oathvane::Game::Runs
