#include "battle/screens/Register.h"

#include "battle/screens/scene/BattleApplication.h"
#include "engine/canvas/Register.h"

namespace Tessaryn::Oathvane::Game {

void RegisterBattleScreens() {
    RegisterType<Battlefield::BattleApplication>("BattleApplication");
}

}  // namespace Tessaryn::Oathvane::Game
