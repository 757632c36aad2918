#pragma once
#include "engine/kernel/Listeners.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// The main role's rage, which powers its ultimate. Wounds and rounds fill it; the run keeps it from battle to battle.
/// The bar on the screen climbs towards it and lags behind: the player may use the ultimate when the bar is full, a
/// rehearsal already when the rage is.
class RageGauge {
public:
    /// As the battle finds it: the run's rage, or what the first days of the tutorial have in its place. `threshold` is
    /// the rage that the ultimate takes; 0: there is none.
    void BeginBattle(float threshold);

    /// Adds rage and writes it into the run.
    void GetRage(float value);
    /// The main role has lost hit points.
    void GetRageByInjury(int lostHp);
    /// The player's round begins.
    void BeginRound();
    void EndRound();
    /// Sets rage and bar at once. The run keeps its old value until the next gain.
    void SetCurrValue(float value);

    bool IsFull() const { return maxValue != 0 && maxValue <= tempValue; }
    /// Whether the ultimate's button can be pressed.
    bool IsReady() const { return maxValue != 0 && maxValue <= currValue && isPlayerRound; }
    bool IsPlayerRound() const { return isPlayerRound; }
    /// Of the rage, not of the bar; without a fraction.
    int Percent() const;
    /// How far the bar is filled, 0 to 1.
    float Fill() const { return maxValue == 0 ? 0 : currValue / maxValue; }
    /// One frame of the bar. False when it stands still.
    bool Climb();

    /// On the first day of the tutorial there is no gauge to be seen.
    bool IsHidden() const { return isHidden; }

    /// Anything above has changed, but for a step of the bar.
    Listeners<> Changed;

private:
    bool isPlayerRound = false;
    bool isHidden = false;
    float maxValue = 100;
    float currValue = 0;
    float tempValue = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
