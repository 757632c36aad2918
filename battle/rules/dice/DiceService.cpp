#include "battle/rules/dice/DiceService.h"

#include <algorithm>

namespace Tessaryn::Oathvane::Game::Project::Services {

using Battlefield::Components::DiceComponent;

namespace {
constexpr int diceCollection = 4;
}

DiceService::DiceService(EntityDatabase& entities) : entityCollection(entities.GetCollection(diceCollection)) {}

std::vector<Entity*> DiceService::GetAllDice() const {
    std::vector<Entity*> dice = entityCollection.Entities();
    std::erase_if(dice, [](const Entity* entity) { return !entity->Has<DiceComponent>(); });
    const auto topLevel = [](const Entity* die) {
        const auto& faces = die->Get<DiceComponent>();
        return faces.Level[faces.UpFace];
    };
    std::stable_sort(dice.begin(), dice.end(),
                     [&](const Entity* a, const Entity* b) { return topLevel(a) > topLevel(b); });
    return dice;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
