#include "campaign/map/MapDrag.h"
#include "engine/canvas/PointerRouter.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

class PlacesOfTheMap : public PlayedGame {};

TEST_F(PlacesOfTheMap, AreLeftToTheirPointersOutsideTheView) {
    Do({"map day 9", "skip", "wait 1"});
    const Node& camp = rehearsal->Shown("MapUI/Stage/Camp");
    Node& land = rehearsal->Shown("MapUI/Drag");
    const auto touched = [&] { return rehearsal->Game().Canvas().Pointer().ListenerAt({camp.Place().x(), 215}); };
    EXPECT_NE(touched(), &land);
    // Just below the view, where its pin would still reach into it.
    land.Get<World::Components::MapDrag>({}).MoveCamera({0, camp.Place().y() + 10});
    Do({"wait 0.5"});
    EXPECT_EQ(touched(), &land);
}

TEST_F(PlacesOfTheMap, SpendNoDayHoweverOftenTheyAreTapped) {
    Do({"map day 1", "skip", "wait 1"});
    for (const Node* place : rehearsal->Shown("MapUI/Stage").Children())
        if (place->Item().property("kind").toString() == u"quest") {
            rehearsal->Press("MapUI/Stage/" + place->Name());
            break;
        }
    // The panel comes out over the place.
    for (int tap = 0; tap < 5; ++tap) {
        rehearsal->Frames(10);
        rehearsal->Press("MapUI/Quest/GotoBattle");
    }
    Do({"wait 0.5", "press MapUI/Quest/GotoBattle", "until gone MapUI/Quest/GotoBattle"});
}

}  // namespace
