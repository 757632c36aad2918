#pragma once
#include "battle/rules/stage/RoleService.h"
#include "run/save/SaveLoadService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// Writes a won battle into the run once its rewards are settled, and saves. After a quest's battle the run wakes on
/// the next day; nothing else ever brings it there.
class DayAdvance {
public:
    DayAdvance(EventBus& events, Project::Services::RoleService& roleService,
               Project::Services::CultivateService& cultivateService,
               Project::Services::SaveLoadService& saveLoadService);

    /// Before the rewards: whoever joins among them may step into the place of somebody who has fallen.
    void TakeBackTeam();
    /// While the battle's roles still stand.
    void Commit();
    /// What a night's rest heals, after the save.
    void CulTalent();

private:
    void DropStateCards();
    void ForgetOffers();
    void BeginNextDay();
    /// As soon as the battle is won: the stories that follow may heal.
    void TakeHitPoints();

    Project::Services::RoleService& roleService;
    Project::Services::CultivateService& cultivateService;
    Project::Services::SaveLoadService& saveLoadService;
    bool hasHitPoints = false;
    std::vector<BG_Mates*> fallen;
    Subscription victory;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
