#include "run/team/ItemService.h"

#include <algorithm>

#include "run/Run.h"
#include "run/profile/StatisticsService.h"
#include "run/team/MateActionGroups.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_RoleGrow.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;

namespace {

constexpr int mostFielded = 3;
constexpr int mostInCamp = 3;
constexpr int mostDice = 3;

MatesType KindOf(const BG_Role& role) {
    return role.f_NpcType() == NpcTypes::NPC ? MatesType::NPC : MatesType::Normal;
}

}  // namespace

bool ItemService::GetSkillItem(BG_Skill& skill) {
    BG_BasicData& data = Run::BasicData();
    data.f_Skill_Add(&skill);
    StatisticsService::RecordId(StatisticsType::GotSkill, skill.Id());
    data.f_Money(data.f_Money() + int(cultivateService.GetTalentEffect(TalentType::AddSkill_ExtraMoney)));
    return true;
}

bool ItemService::GetDiceItem(BG_PlayerDice& dice) {
    if (Run::Player().f_PlayerDice().size() >= mostDice) return false;
    dice.f_Player(&Run::Player());
    return true;
}

bool ItemService::GetMateItem(BG_Role& role) {
    // A mate for whom there is no place is counted as well: the player may take it in place of another.
    StatisticsService::RecordId(StatisticsType::GotMate, role.Id());
    const auto mates = Run::Player().f_Mates();
    if (Run::IsTeamFull()) return false;

    const auto fielded = std::count_if(mates.begin(), mates.end(), [](const BG_Mates* mate) {
        return mate->f_MatesStatus() == MatesStatus::GoToBattle;
    });
    QList<int> places{2, 3, 4};
    for (const BG_Mates* mate : mates) places.removeAll(mate->f_Position());
    if (fielded < mostFielded && !places.isEmpty())
        NewMate(role, MatesStatus::GoToBattle, KindOf(role), places.first()).f_Player(&Run::Player());
    else if (mates.size() - fielded < mostInCamp)
        NewMate(role, MatesStatus::InCamp, KindOf(role), 0).f_Player(&Run::Player());
    else
        return false;
    return true;
}

BG_Mates& ItemService::NewMate(BG_Role& role, MatesStatus status, MatesType type, int position) {
    const BG_RoleGrow& growth = Run::First(role.f_RoleGrow(), "growth of a mate");
    const int hp = growth.f_HP() + int(cultivateService.GetTalentEffect(TalentType::AllMate_MaxHP_UP));
    BG_Mates& mate = BG_Mates::NewEntity();
    mate.f_Role(&role);
    mate.f_MaxHp(hp);
    mate.f_CurHP(hp);
    mate.f_Level(growth.f_Level());
    mate.f_MatesStatus(status);
    mate.f_MatesType(type);
    mate.f_Position(position);
    MakeActionGroups(mate);
    for (const ComboType counted : {ComboType::SelfCombo, role.f_ComboCountType()})
        BG_ComboCount::NewEntity(mate).f_ComboType(counted);
    return mate;
}

bool ItemService::ReplaceMate(const BG_Mates& leaving, BG_Mates& newcomer) {
    for (BG_Mates* mate : Run::Player().f_Mates()) {
        if (mate != &leaving) continue;
        newcomer.f_MatesStatus(mate->f_MatesStatus());
        newcomer.f_Position(mate->f_Position());
        // Only now a guest: nobody sends guests away, and until now the player could.
        newcomer.f_MatesType(KindOf(*newcomer.f_Role()));
        mate->Delete();
        newcomer.f_Player(&Run::Player());
        return true;
    }
    return false;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
