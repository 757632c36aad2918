#include "battle/screens/Register.h"

#include "battle/screens/dialogs/DiceCards.h"
#include "battle/screens/dialogs/SetRoleInfo.h"
#include "battle/screens/dialogs/SkillSelectUI.h"
#include "battle/screens/player/BattleUIView.h"
#include "battle/screens/popups/MateInfoUI.h"
#include "battle/screens/roles/RoleUIUnit.h"
#include "battle/screens/scene/BattleApplication.h"
#include "engine/canvas/Register.h"

namespace Tessaryn::Oathvane::Game {

void RegisterBattleScreens() {
    using namespace Battlefield::Components;
    RegisterType<Battlefield::BattleApplication>("BattleApplication");
    RegisterType<BattleReport>("BattleReport");
    RegisterType<CostSetup>("CostSetup");
    RegisterType<DiceCard>("DiceCard");
    RegisterType<DiceInfo>("DiceInfo");
    RegisterType<DiceReplace>("DiceReplace");
    RegisterType<DiceUnit>("DiceUnit");
    RegisterType<FingerDrag>("FingerDrag");
    RegisterType<MateInfoUnit>("MateInfoUnit");
    RegisterType<PlayerRage>("PlayerRage");
    RegisterType<RoleUIUnit>("RoleUIUnit");
    RegisterType<SetRoleInfo>("SetRoleInfo");
    RegisterType<SkillList>("SkillList");
    RegisterType<SkillSelect>("SkillSelect");
}

}  // namespace Tessaryn::Oathvane::Game
