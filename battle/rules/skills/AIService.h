#pragma once
#include <optional>

#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/stage/StageService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// Chooses for enemies and mates: a group of skills by weight, its skills one after the other, targets by chance.
class AIService {
public:
    explicit AIService(StageService& stageService) : stageService(stageService) {}

    /// The role's next skill and its target. `isRelease` uses it up, else it is only looked at. Nothing when one
    /// side has nobody, or the role has nothing to choose from.
    std::optional<Components::SkillReleasedComponent> ReleaseSkillByAI(Entity& role, bool isRelease);
    /// Chooses a group when there is none or its skills are used up.
    void CheckIfAIListOver(Entity& role);
    void ReRollAI(Entity& role);

private:
    StageService& stageService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
