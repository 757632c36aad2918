#include "battle/rules/player/RageGauge.h"

#include <algorithm>
#include <cmath>

#include "run/Run.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_UltimateConfig.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

namespace {

constexpr float climbOfAFrame = 0.5f;

const BG_UltimateConfig& Config() {
    return Run::First(BG_GameConfig::GetEntity(0).f_UltimateConfig(), "ultimate settings");
}

}  // namespace

void RageGauge::BeginBattle(float threshold) {
    const BG_BasicData& run = Run::BasicData();
    const int lesson = Run::System().f_TeachingEnable() ? run.f_Date() : 0;
    isHidden = lesson == 1;
    isPlayerRound = false;
    maxValue = threshold;
    SetCurrValue(lesson == 2 ? threshold : static_cast<float>(run.f_Rage()));
}

void RageGauge::GetRage(float value) {
    if (maxValue == 0) return;
    tempValue = std::min(maxValue, tempValue + value);
    Run::BasicData().f_Rage(static_cast<int>(tempValue));
    Changed();
}

void RageGauge::GetRageByInjury(int lostHp) {
    GetRage(std::floor(Config().f_InjuredToRage() / 100 * static_cast<float>(lostHp)));
}

void RageGauge::BeginRound() {
    isPlayerRound = true;
    GetRage(Config().f_RoundRage());
}

void RageGauge::EndRound() {
    isPlayerRound = false;
    Changed();
}

void RageGauge::SetCurrValue(float value) {
    if (maxValue == 0) return;
    currValue = tempValue = value;
    Changed();
}

int RageGauge::Percent() const {
    return maxValue == 0 ? 0 : static_cast<int>(tempValue * 100 / maxValue);
}

bool RageGauge::Climb() {
    if (maxValue == 0 || currValue >= tempValue) return false;
    currValue = std::min(maxValue, currValue + climbOfAFrame);
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
