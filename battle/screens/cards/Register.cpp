#include "battle/screens/cards/Register.h"

#include "battle/screens/cards/CardDetails.h"
#include "battle/screens/cards/RollingNumber.h"
#include "battle/screens/cards/ShowCards.h"
#include "battle/screens/cards/ShowDetail.h"
#include "battle/screens/cards/SpareWidgets.h"
#include "engine/canvas/Register.h"

namespace Tessaryn::Oathvane::Game {

void RegisterCards() {
    using namespace Battlefield::Components;
    RegisterType<BtnPointerUltity>("BtnPointerUltity");
    RegisterType<CardEvents>("CardEvents");
    RegisterType<DragUnit>("DragUnit");
    RegisterType<SetCardData>("SetCardData");
    RegisterType<SetupSkillData>("SetupSkillData");
    RegisterType<SetupRoleData>("SetupRoleData");
    RegisterType<SetupHolyRelicData>("SetupHolyRelicData");
    RegisterType<SetDetail>("SetDetail");
    RegisterType<SetRoleDetail>("SetRoleDetail");
    RegisterType<SkillDetail>("SkillDetail");
    RegisterType<NPCSkillInit>("NPCSkillInit");
    RegisterType<PublicButton>("PublicButton");
    RegisterType<ShowDetail>("ShowDetail");
    RegisterType<CardRows>("CardRows");
    RegisterType<ShowCards>("ShowCards");
    RegisterType<JumpingText>("JumpingText");
    RegisterType<SetTextValue>("SetTextValue");
    RegisterType<CardInfo>("CardInfo");
    RegisterType<TitleUnit>("TitleUnit");
    RegisterType<SkillContextUnit>("SkillContextUnit");
    RegisterType<SetHolyRelicData>("SetHolyRelicData");
    RegisterType<BattleFieldMaoboli>("BattleFieldMaoboli");
}

}  // namespace Tessaryn::Oathvane::Game
