#pragma once
#include "battle/headless/Battleground.h"
#include "engine/kernel/Subscription.h"
#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// Battles of a rehearsal, in the scene in which players fight them.
class SceneBattles final : public Battlefield::Battleground {
public:
    explicit SceneBattles(Rehearsal& rehearsal) : rehearsal(rehearsal) {}

    void Start() override;
    void Settle() override;
    void Leave() override;
    bool IsOver() const override { return !Steps() || Steps()->IsOver(); }
    Battlefield::BattleSteps* Steps() const override;
    Scope& App() override { return rehearsal.Game().AppScope(); }

private:
    Scope& GetScope() override;
    /// The scope of the battle's scene; nothing while there is none.
    Scope* Find() const;
    /// The player can touch the cards.
    bool IsHandSettled() const;
    void Listen();
    /// A fault when it takes longer than any turn does.
    void PassUntil(const std::function<bool()>& holds) const;

    Rehearsal& rehearsal;
    bool isListening = false;
    bool isDecided = false;  ///< and its result has been shown
    Subscriptions battles;
};

}  // namespace Tessaryn::Oathvane::Game
