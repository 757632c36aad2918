#include "battle/screens/Register.h"

#include "battle/screens/dialogs/DiceCards.h"
#include "battle/screens/dialogs/SetRoleInfo.h"
#include "battle/screens/dialogs/SkillSelectUI.h"
#include "battle/screens/player/BattleUIView.h"
#include "battle/screens/popups/MateInfoUI.h"
#include "battle/screens/rewards/RollingNumber.h"
#include "battle/screens/rewards/Settlement.h"
#include "battle/screens/rewards/SetupAward.h"
#include "battle/screens/rewards/SetupMate.h"
#include "battle/screens/rewards/StarAnimate.h"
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
    RegisterType<JumpingText>("JumpingText");
    RegisterType<MateInfoUnit>("MateInfoUnit");
    RegisterType<PlayerRage>("PlayerRage");
    RegisterType<RoleUIUnit>("RoleUIUnit");
    RegisterType<SetRoleInfo>("SetRoleInfo");
    RegisterType<SetTextValue>("SetTextValue");
    RegisterType<Settlement>("Settlement");
    RegisterType<SetupAward>("SetupAward");
    RegisterType<SetupMate>("SetupMate");
    RegisterType<SkillList>("SkillList");
    RegisterType<SkillSelect>("SkillSelect");
    RegisterType<StarAnimate>("StarAnimate");
}

}  // namespace Tessaryn::Oathvane::Game
