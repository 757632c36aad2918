#pragma once
#include "battle/rules/BattleSteps.h"
#include "engine/container/Scope.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Where battles are fought that nobody plays by hand: without a window (`BattleRunner`), or in the game's own scene.
class Battleground {
public:
    virtual ~Battleground() = default;

    /// Begins a battle as the rows of the run describe it, after leaving the one before, and goes on to the player's
    /// first turn.
    virtual void Start() = 0;
    /// Lets time pass until all is shown and the player may act, or until the battle has ended. A fault when neither
    /// comes.
    virtual void Settle() = 0;
    /// Ends the battle's scene. Its roles are gone then.
    virtual void Leave() = 0;

    /// The battle is decided.
    virtual bool IsOver() const = 0;

    /// What can be done now, and how the battle stands; nothing without a battle.
    virtual BattleSteps* Steps() const = 0;
    BattleSteps* operator->() const { return Steps(); }

    /// What outlives a battle.
    virtual Scope& App() = 0;
    /// Any service of the battle, or of what outlives it.
    template <class Service>
    Service& Get() {
        return GetScope().Get<Service>();
    }

protected:
    virtual Scope& GetScope() = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
