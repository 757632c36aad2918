#pragma once
#include <functional>
#include <memory>
#include <optional>

#include "battle/headless/Presenter.h"
#include "battle/rules/BattleSteps.h"
#include "engine/container/Scope.h"
#include "engine/files/AssetList.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Whole battles without a window, as the rows of the run describe them: quick enough for thousands a second.
///
///     BattleRunner battles;
///     battles.Watch([](const QString& event) { puts(qPrintable(event)); });
///     battles.Start();
///     battles->Play("Frostblade", 5);
///     battles->EndTurn();
///     battles.Settle();
class BattleRunner {
public:
    /// With the behaviour trees of these assets.
    explicit BattleRunner(const AssetList& assets = {});
    /// Inside a running app, with its services.
    explicit BattleRunner(Scope& runningApp);
    ~BattleRunner();
    BattleRunner(const BattleRunner&) = delete;
    BattleRunner& operator=(const BattleRunner&) = delete;

    /// How long the stand-in shows each thing, 1 at least. From the next battle on.
    void SetFramesOfAPicture(int frames) { framesOfAPicture = frames; }
    /// Sees every event as a line. None while empty.
    void Watch(std::function<void(const QString&)> seen);

    /// Begins a battle, after leaving the one before, and goes on to the player's first turn.
    void Start();
    /// Lets time pass until all is shown and the player may act, or until the battle has ended. A fault when neither
    /// comes.
    void Settle();
    void PassFrames(int frames);
    /// Ends the battle's scene. Its roles are gone then.
    void Leave();

    /// What can be done now, and how the battle stands.
    BattleSteps* operator->() const { return steps.get(); }

    /// The banner of the result has gone. Until the scene is left, the roles can still be asked for.
    bool IsOver() const { return isVictory.has_value(); }
    bool IsVictory() const { return isVictory.value_or(false); }
    /// The victory was that of the last day.
    bool HasWonRun() const { return hasWonRun; }

    /// What outlives a battle.
    Scope& App() { return app; }
    /// Any service of the battle, or of what outlives it.
    template <class Service>
    Service& Get() {
        return (battle ? *battle : app).Get<Service>();
    }

private:
    void WatchForTheEnd();

    AssetList assets;
    Scope app;
    std::unique_ptr<Scope> battle;
    std::vector<ISystem*> systems;
    std::shared_ptr<Presenter> presenter;
    std::shared_ptr<BattleSteps> steps;
    int framesOfAPicture = 1;
    std::optional<bool> isVictory;
    bool hasWonRun = false;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
