#pragma once
#include "tables/BG_Mates.h"

namespace Tessaryn::Oathvane::Game::World::Services {

/// What the camp's clerk does for the team: who fights where, and who is brought back.
class TeamService {
public:
    /// Where a mate who was dragged has been let go.
    struct Drop {
        BG_Mates* mate = nullptr;    ///< the dragged one
        bool isFromBox = false;      ///< it came from among the cards, not from a place on the field
        bool isIntoBox = false;      ///< over the cards
        BG_Mates* onMate = nullptr;  ///< who stands there
        int onPlace = 0;             ///< 2 to 4; 0: none
    };

    /// Somebody without hit points can't be fielded. A cure or the clerk brings the mate back first.
    static bool CanBeMoved(const BG_Mates& mate) { return mate.f_CurHP() > 0; }
    /// Sends mates to the field, to the camp, or into each other's places. False when it changes nothing.
    static bool Move(const Drop& drop);

    /// The fallen who can be brought back, in the order of the team.
    static QList<BG_Mates*> GetFallen();
    static int GetRescueCost();
    /// Brings one back for money; each time costs more. False without the money.
    static bool Revive(BG_Mates& mate);
};

}  // namespace Tessaryn::Oathvane::Game::World::Services
