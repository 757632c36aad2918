#pragma once
#include <map>
#include <optional>

#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PresentationEvents.h"
#include "engine/kernel/EventBus.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

/// Adds a step for each change of hit points or shields that a buff has caused.
inline void ShowHits(const Influence& report, BG_Buff& buff, Entity* holder, Events::BuffAnimationInfo& shown) {
    const auto add = [&](Entity* role, Vector2 change, int lastHp) {
        Events::BuffAnimationUnit unit;
        unit.BuffRoles = holder;
        unit.EffectRoles = {role};
        unit.Buff = &buff;
        unit.Value = lastHp;
        unit.DeltaValue = static_cast<int>(change.x);
        unit.Shield = static_cast<int>(change.y);
        shown.AllInfos.push_back(std::move(unit));
    };
    for (int row = 0; row < report.Results.size(); ++row) {
        add(report.Roles[row], report.Results[row], report.LastHp[row]);
        for (const Redirection& redirected : report.Redirected)
            if (redirected.Row == row) add(redirected.Role, redirected.Change, redirected.LastHp);
    }
}

/// A role's hit points or shield have changed without a picture of their own, by a relic or a talent.
struct QuietChange {
    int Position = 0;
    Vector2 Change = {};             ///< x: hit points, y: shield
    std::optional<int> LastHp = {};  ///< nothing when they are the same
};

/// Has such a change seen when all earlier pictures have come: sent at once, one of them would set the bar back.
inline void ShowInTurn(const QuietChange& change, EventBus& events) {
    if (!events.IsHeard<ChangeHp>()) return;
    const auto show = [&events, change](Events::AnimationTicket ticket) {
        if (change.LastHp) events.Publish(ChangeHp{change.Position, *change.LastHp});
        if (change.Change.x != 0 || change.Change.y != 0)
            events.Publish(Events::RoleHitEvents{change.Position, static_cast<int>(change.Change.x),
                                                 static_cast<int>(change.Change.y)});
        events.Publish(Events::AnimationComplete{ticket});
    };
    events.Publish(Events::AnimationMessage{show, Enums::AnimationMsgType::Synchronization, "a quiet change"});
}

/// The hit points that a picture leaves each role with. Whatever relics and other skills did in its midst is seen
/// before it, so that its own numbers may be older. What the buffs of several roles do is seen side by side, so that an
/// earlier number may come last.
class ToldHitPoints {
public:
    void Note(const Entity& role, int hitPoints, const Entity* holderOfBuff = nullptr) {
        Told& last = told[role.Get<Components::AttrComponent>().Position];
        const bool isMixed = last.isMixed || (last.holderOfBuff && last.holderOfBuff != holderOfBuff);
        last = {&role, hitPoints, holderOfBuff, isMixed};
    }
    /// Behind the picture.
    void SetBarsRight(EventBus& events) const {
        for (const auto& [position, last] : told)
            if (const int left = last.role->Get<Components::AttrComponent>().CurrentHp;
                left != last.hitPoints || last.isMixed)
                ShowInTurn({position, {}, left}, events);
    }

private:
    struct Told {
        const Entity* role = nullptr;
        int hitPoints = 0;
        const Entity* holderOfBuff = nullptr;
        bool isMixed = false;  ///< the buffs of several roles have changed them
    };
    std::map<int, Told> told;  // by position
};

/// Shows the hits among these reports that a buff has caused.
inline void ShowWhatBuffsDid(const InfluenceList& reports, EventBus& events) {
    if (!events.IsHeard<Events::BuffAnimationRequest>()) return;
    Events::BuffAnimationInfo shown;
    for (const InfluencePtr& report : reports)
        if (report->CauseBuff) ShowHits(*report, *report->CauseBuff, report->CauseRole, shown);
    if (!shown.AllInfos.empty()) events.Publish(shown);
}

/// Shows buffs that somebody was given, and what they did in that moment.
inline void ShowGivenBuffs(const InfluenceList& reports, EventBus& events) {
    ShowWhatBuffsDid(reports, events);
    if (events.IsHeard<BuffUIInfo>()) events.Publish(BuffUIInfo{reports});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
