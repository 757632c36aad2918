#pragma once
#include <array>

#include "engine/entities/EntityDatabase.h"
#include "engine/entities/System.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game {

namespace Battlefield::Components {

/// A die: its six faces, and which of them lies on top.
struct DiceComponent {
    int UpFace = 0;
    bool IsLock = false;
    std::array<enum Element, 6> Element{};
    std::array<int, 6> Level{};
    bool IsUsed = false;
    int Price = 0;
    NpcQuality Quality = NpcQuality::Null;
};

}  // namespace Battlefield::Components

namespace Project::Services {

/// The dice of the battle. Nothing in the game gives the player any, so there are none.
class DiceService {
public:
    explicit DiceService(EntityDatabase& entities);

    /// The best face on top first.
    std::vector<Entity*> GetAllDice() const;

private:
    EntityCollection& entityCollection;
};

}  // namespace Project::Services

namespace Battlefield::Systems {

/// Watches the dice. None of them does anything by itself.
class DiceSystem : public ISetupSystem {
public:
    GroupRule GetGroup() const override { return GroupRule::Of<Components::DiceComponent>(); }
    void Setup(Entity&) override {}
};

}  // namespace Battlefield::Systems

}  // namespace Tessaryn::Oathvane::Game
