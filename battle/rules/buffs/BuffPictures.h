#pragma once
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PresentationEvents.h"
#include "engine/kernel/EventBus.h"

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

/// Shows the hits among these reports that a buff has caused.
inline void ShowWhatBuffsDid(const InfluenceList& reports, EventBus& events) {
    Events::BuffAnimationInfo shown;
    for (const InfluencePtr& report : reports)
        if (report->CauseBuff) ShowHits(*report, *report->CauseBuff, report->CauseRole, shown);
    if (!shown.AllInfos.empty()) events.Publish(shown);
}

/// Shows buffs that somebody was given, and what they did in that moment.
inline void ShowGivenBuffs(const InfluenceList& reports, EventBus& events) {
    ShowWhatBuffsDid(reports, events);
    events.Publish(BuffUIInfo{reports});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
