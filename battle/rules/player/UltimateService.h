#pragma once
#include <optional>

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PlayerEvents.h"
#include "battle/rules/player/RageGauge.h"
#include "battle/rules/stage/StageService.h"
#include "engine/kernel/EventBus.h"

namespace Tessaryn::Oathvane::Game::Project::Services {
class DiceService;
}

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

class BuffService;
class CalcService;
class HandCardService;

/// The main role's ultimate: what it does, whom the player may choose for it, and the damage that some ultimates lead
/// to other roles. It must be there from the battle's start, since it answers the damage formula.
class UltimateService {
public:
    UltimateService(EventBus& events, RoleService& roleService, StageService& stageService,
                    HandCardService& handCardService, CalcService& calcService, BuffService& buffService,
                    Project::Services::DiceService& diceService, RageGauge& gauge);

    /// Whom the ultimate asks for; nothing when it acts on nobody or acts at once.
    std::optional<Events::SelectRoleUIInfo> GetChoice() const;
    /// It is the player's turn, the rage is full, and there are as many roles as the ultimate asks for, or any dice if
    /// it asks for those. The button waits for the bar as well: see `RageGauge::IsReady`.
    bool CanRelease() const;
    /// It asks for dice, not for roles.
    bool AsksForDice() const;
    /// Empties the gauge and releases the ultimate, if it can be. Some act at once; for the others it gives whom to ask
    /// for, and a `RoleSelectEvents` is the answer. The two that ask for dice do neither.
    std::optional<Events::SelectRoleUIInfo> Release();

    /// Redirections of damage end when the player's round begins, or when nobody is left at the other end.
    void EndRedirections(bool onlyToTheDead = false);

private:
    void Apply(const Events::RoleSelectEvents& chosen);
    void TakeDamage(Events::TakeDamageEvents& redirected);

    void ClearDeBuff(const EntityList& roles);
    void ShieldToPower(const EntityList& roles);
    void KickBack(const EntityList& roles);
    void PassDamage(const EntityList& roles);
    void TransferDamage(const EntityList& roles);
    void ShowRope(const EntityList& roles, bool isBound);

    EventBus& events;
    RoleService& roleService;
    StageService& stageService;
    HandCardService& handCardService;
    CalcService& calcService;
    BuffService& buffService;
    Project::Services::DiceService& diceService;
    RageGauge& gauge;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
