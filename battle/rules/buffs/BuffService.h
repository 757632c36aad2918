#pragma once
#include "battle/rules/components/Influence.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

class HandCardService;

/// Takes buffs away.
class BuffService {
public:
    explicit BuffService(HandCardService& handCardService);

    /// Spends the layers of every buff of the role that lasts until this moment. Nothing when
    /// there are none.
    InfluencePtr DeleteBuff(TimePoints timePoint, Entity& role);

    /// Takes a buff off for good, and with it what lasted only as long as the buff. Every way in which a buff can
    /// end leads here.
    void Remove(Entity& role, BG_Buff& buff);

private:
    HandCardService& handCardService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
