#include "tools/simulate/runs/Likeness.h"

#include <algorithm>
#include <cstdio>

#include "run/Run.h"

namespace Tessaryn::Oathvane::Game::Runs {

void Likeness::EndRun(bool isWon) {
    Met met;
    std::swap(met, running);
    if (!isWon) return;
    Met& before =
        latest[{Battlefield::Run::BasicData().f_MainRole(), Battlefield::Run::System().f_DefaultDifficulty()}];
    if (!before[0].empty()) {
        double bothOfAll = 0, all = 0;
        for (std::size_t i = 0; i < met.size(); ++i) {
            const auto both = std::count_if(met[i].begin(), met[i].end(),
                                            [&](const Row* thing) { return before[i].contains(thing); });
            const double half = double(met[i].size() + before[i].size()) / 2;
            shared[i] += half > 0 ? double(both) / half : 0;
            bothOfAll += double(both);
            all += half;
        }
        sharedOfAll += bothOfAll / all;
        ++pairs;
    }
    before = std::move(met);
}

void Likeness::Print() const {
    if (pairs == 0) return;
    const auto percent = [&](double sum) { return 100 * sum / pairs; };
    std::printf(
        "two won runs share %.0f of 100 quests, %.0f of 100 enemies and %.0f of 100 events, %.0f of all (%d pairs)\n",
        percent(shared[0]), percent(shared[1]), percent(shared[2]), percent(sharedOfAll), pairs);
}

}  // namespace Tessaryn::Oathvane::Game::Runs
