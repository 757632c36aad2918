#pragma once
#include "battle/rules/events/PresentationEvents.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Adds a step for each change of hit points or shields that a buff has caused.
inline void ShowHits(const Influence& report, BG_Buff& buff, Entity* holder, Events::BuffAnimationInfo& shown) {
    for (std::size_t row = 0; row < report.Results.size(); ++row) {
        Events::BuffAnimationUnit unit;
        unit.BuffRoles = holder;
        unit.EffectRoles = {report.Roles[row]};
        unit.Buff = &buff;
        unit.Value = report.LastHp[row];
        unit.DeltaValue = static_cast<int>(report.Results[row].x);
        unit.Shield = static_cast<int>(report.Results[row].y);
        shown.AllInfos.push_back(std::move(unit));
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
