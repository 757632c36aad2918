#pragma once
#include "battle/headless/BattleScript.h"
#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// Gives a rehearsal the steps `battle`, `play`, `ultimate`, `end turn` and `state`. The battle has no picture: it runs
/// beside the screens, on the same services, so that `events on` shows all of it. Must end before the rehearsal does.
class BattleRehearsal {
public:
    explicit BattleRehearsal(Rehearsal& rehearsal);

    Battlefield::BattleRunner& Battles();

private:
    Battlefield::BattleScript Script();

    Rehearsal& rehearsal;
    std::unique_ptr<Battlefield::BattleRunner> battles;
};

}  // namespace Tessaryn::Oathvane::Game
