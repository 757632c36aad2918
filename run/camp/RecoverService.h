#pragma once
#include "run/profile/CultivateService.h"
#include "run/team/RelicTotals.h"
#include "tables/BG_Mates.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// The camp doctor's cure: heals the main role and every mate for money, as often as the run has cures.
class RecoverService {
public:
    RecoverService(CultivateService& cultivateService, const RelicTotals& relics)
        : cultivateService(cultivateService), relics(relics) {}

    /// A cure is left and paid for.
    bool CanRecover();
    /// A cure is left and somebody alive is hurt. Money is not looked at.
    bool NeedRecover();
    /// One cure, when it can be had. It brings back mates without hit points, too.
    void Recover();

    /// Reads anew what the next four say.
    void RefreshInfo();
    int CurTime() const { return curTime; }
    int CureCost() const { return cureCost; }
    float CurePercent() const { return curePercent; }  ///< of the maximum hit points
    float CureUP() const { return cureUP; }            ///< what talents and relics add to that

private:
    int Healed(int hp, int maximum) const;

    CultivateService& cultivateService;
    const RelicTotals& relics;
    int curTime = 0;
    int cureCost = 0;
    float curePercent = 0;
    float cureUP = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
