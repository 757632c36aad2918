#pragma once
#include <array>

#include "engine/entities/EntityDatabase.h"
#include "engine/entities/System.h"
#include "tables/BG_PlayerDice.h"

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

/// What a role has of one element.
struct ElementCount {
    int Count = 0;
    int Level = 0;
};
struct FireComponent : ElementCount {};
struct WaterComponent : ElementCount {};
struct WindComponent : ElementCount {};
struct EarthComponent : ElementCount {};
struct LightComponent : ElementCount {};
struct DarkComponent : ElementCount {};

}  // namespace Battlefield::Components

namespace Battlefield::Blueprints {

/// A die as a table has it: one of the game's own (`BG_Dice`), or one of the run (`BG_PlayerDice`), which has no price
/// any more. A fault when neither has that row.
class DiceBlueprint {
public:
    explicit DiceBlueprint(const BGId& id);
    void Apply(Entity& entity) const { entity.Add<Components::DiceComponent>(die); }

private:
    Components::DiceComponent die;
};

}  // namespace Battlefield::Blueprints

namespace Project::Services {

/// The dice of the battle, and how new ones are made. Nothing in the game gives the player any yet, so there are none.
class DiceService {
public:
    explicit DiceService(EntityDatabase& entities);

    /// A new die of that quality, as the run's seed has it. A fault when the content doesn't say how such dice are
    /// made.
    static Battlefield::Components::DiceComponent GetDiceComponentByRandom(NpcQuality quality);
    /// The die as a row for the run. It belongs to nobody until `ItemService::GetDiceItem` takes it.
    static BG_PlayerDice& GetPlayerDice(const Battlefield::Components::DiceComponent& die);

    /// Brings a die of the tables into the battle.
    Entity& CreateDice(const BGId& id);
    void RemoveDice(Entity& die) { entityCollection.Remove(die); }
    void RemoveAll() { entityCollection.RemoveAll(); }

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
