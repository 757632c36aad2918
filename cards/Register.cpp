#include "cards/Register.h"

#include "cards/SpareWidgets.h"
#include "cards/details/CardDetails.h"
#include "cards/lists/ShowCards.h"
#include "cards/zoom/ShowDetail.h"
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
    RegisterType<CardInfo>("CardInfo");
    RegisterType<TitleUnit>("TitleUnit");
    RegisterType<SkillContextUnit>("SkillContextUnit");
    RegisterType<SetHolyRelicData>("SetHolyRelicData");
    RegisterType<BattleFieldMaoboli>("BattleFieldMaoboli");
}

}  // namespace Tessaryn::Oathvane::Game
