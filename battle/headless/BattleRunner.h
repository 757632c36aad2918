#pragma once
#include <functional>
#include <memory>
#include <optional>

#include "battle/headless/Battleground.h"
#include "battle/headless/Presenter.h"
#include "battle/rules/BattleMemory.h"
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
class BattleRunner final : public Battleground {
public:
    /// With the behaviour trees of these assets.
    explicit BattleRunner(const AssetList& assets = {});
    /// Inside a running app, with its services.
    explicit BattleRunner(Scope& runningApp);
    ~BattleRunner() override;
    BattleRunner(const BattleRunner&) = delete;
    BattleRunner& operator=(const BattleRunner&) = delete;

    /// How long the stand-in shows each thing. 0: nobody looks, which is by far the quickest and ends just the same.
    /// From the next battle on.
    void SetFramesOfAPicture(int frames) { framesOfAPicture = frames; }
    /// Sees every event as a line. None while empty.
    void Watch(std::function<void(const QString&)> seen);

    void Start() override;
    void Settle() override;
    void PassFrames(int frames);
    void Leave() override;
    BattleSteps* Steps() const override { return isRunning ? steps.get() : nullptr; }

    /// The banner of the result has gone. Until the scene is left, the roles can still be asked for.
    bool IsOver() const override { return isVictory.has_value(); }
    bool IsVictory() const { return isVictory.value_or(false); }
    /// The victory was that of the last day.
    bool HasWonRun() const { return hasWonRun; }

    Scope& App() override { return app; }

private:
    Scope& GetScope() override { return isRunning ? *rewards : app; }
    void WatchForTheEnd();
    void Build();
    void BeginNext();
    void Dismantle();

    AssetList assets;
    Scope app;
    const bool isAlone = false;  ///< the app is its own
    // While nobody looks, everything of a battle but its rewards stays for the next one.
    std::unique_ptr<Scope> battle;
    std::unique_ptr<Scope> rewards;
    std::vector<ISystem*> systems;
    std::shared_ptr<Presenter> presenter;
    std::shared_ptr<BattleSteps> steps;
    std::vector<BattleMemory*> memories;
    bool isRunning = false;
    bool isSeen = false;
    int framesOfAPicture = 1;
    std::optional<bool> isVictory;
    bool hasWonRun = false;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
