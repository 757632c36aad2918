#include "tests/run/RunStart.h"

#include "tables/BG_GameConfig.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_SkillConfig.h"
#include "tables/BG_StageConfig.h"
#include "tables/BG_TalentGrow.h"

namespace Tessaryn::Oathvane::Game {

RunStart::RunStart() {
    behaviorSystem.StartSystem();
    game.saves->Load();
    // The only talent of the small game would disturb the sums.
    for (BG_Talent* talent : BG_Talent::FindEntities()) talent->Delete();
    game.talents->Init();

    MakeIn<BG_RoleGrow>(*game.hero).f_HP(70);
    game.hero->f_TakeSkill({&Card("Strike"), &Card("Strike2"), &Card("Guard")});
    MakeIn<BG_SkillConfig>(BG_GameConfig::NewEntity()).f_RemoveSkillInitCost(30);
    for (int day = 1; day <= 6; ++day) BG_StageConfig::NewEntity().f_Dates(day);
}

BG_TalentGrow& RunStart::Talent(TalentType type, float effect, BG_Role* boundTo) {
    BG_Talent& talent = BG_Talent::NewEntity();
    talent.f_Type(type);
    talent.f_ConnectedRole(boundTo);
    BG_TalentGrow& level = MakeIn<BG_TalentGrow>(talent);
    level.f_Level(1);
    level.f_EffectValue(effect);
    game.talents->UnlockTalent(talent);
    return level;
}

BG_Role& RunStart::Mate(const char* name, int hp, NpcTypes type) {
    BG_Role& role = Make<BG_Role>(name);
    role.f_NpcType(type);
    role.f_ComboCountType(ComboType::DrawCard);
    BG_RoleGrow& level = MakeIn<BG_RoleGrow>(role);
    level.f_HP(hp);
    level.f_Level(1);
    return role;
}

}  // namespace Tessaryn::Oathvane::Game
