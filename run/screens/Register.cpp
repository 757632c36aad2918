#include "run/screens/Register.h"

#include "engine/canvas/Register.h"
#include "run/screens/rewards/Settlement.h"
#include "run/screens/rewards/SetupAward.h"
#include "run/screens/rewards/SetupMate.h"
#include "run/screens/rewards/StarAnimate.h"

namespace Tessaryn::Oathvane::Game {

void RegisterRunScreens() {
    using namespace Battlefield::Components;
    RegisterType<Settlement>("Settlement");
    RegisterType<SetupAward>("SetupAward");
    RegisterType<SetupMate>("SetupMate");
    RegisterType<StarAnimate>("StarAnimate");
}

}  // namespace Tessaryn::Oathvane::Game
