#pragma once
#include "run/profile/CultivateService.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Cards that the run's deck forgets. One in each run is free for those who have the talent, every other costs more
/// than the one before.
class CardRemoval {
public:
    explicit CardRemoval(const CultivateService& cultivateService) : cultivateService(cultivateService) {}

    /// Of the next one; 0 when it is free.
    int Price() const;
    /// False, and nothing has happened, without the money.
    bool Remove(BG_Skill& card) const;

private:
    bool IsFree() const;

    const CultivateService& cultivateService;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
