#pragma once
#include "battle/headless/BattleScript.h"
#include "tools/rehearse/battles/SceneBattles.h"

namespace Tessaryn::Oathvane::Game {

/// Gives a rehearsal the steps `battle`, `play`, `ultimate`, `end turn` and `state`; `fight` plays on to the end, `win`
/// and `lose` decide at once. They act in the battle that is shown, however it has begun. Must end before the rehearsal
/// does.
class BattleRehearsal {
public:
    explicit BattleRehearsal(Rehearsal& rehearsal);

    SceneBattles& Battles() { return battles; }

private:
    SceneBattles battles;
    Battlefield::BattleScript script;
};

}  // namespace Tessaryn::Oathvane::Game
