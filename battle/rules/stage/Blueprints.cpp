#include "battle/rules/stage/Blueprints.h"

#include "engine/kernel/Log.h"
#include "run/Run.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_RoleGrow.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Blueprints {

using namespace Components;

void PlayerInfoBlueprint::Apply(Entity& entity) const {
    const BG_BasicData& run = Run::BasicData();

    auto attr = std::make_shared<AttrComponent>();
    attr->MaxHp = run.f_MaxHp();
    attr->CurrentHp = run.f_CurHp();
    attr->Position = 1;
    attr->IsCanAction = true;
    attr->isAlreadyBattle = true;
    attr->basicRoleData = run.f_BasicRole();
    attr->Role = run.f_MainRole();

    auto player = std::make_shared<PlayerControlComponent>();
    player->DicesList = Run::Player().f_PlayerDice();
    player->TakeSkillList = run.f_Skill();
    player->Diamond = run.f_Diamond();
    player->Monney = run.f_Money();
    player->SpecialSkill = run.f_MainRole() ? run.f_MainRole()->f_UltimateSkill() : nullptr;
    if (player->SpecialSkill) player->RageValue = static_cast<float>(player->SpecialSkill->f_Rage());

    entity.AddAll(std::move(attr), std::move(player), std::make_shared<ActionStateComponent>(),
                  std::make_shared<HolyRelicComponent>());
}

RoleInfoBlueprint::RoleInfoBlueprint(BG_Mates& mate, int position, bool isAlreadyBattle)
    : role(mate.f_Role()),
      mate(&mate),
      position(position),
      isAlreadyBattle(isAlreadyBattle),
      hitPoints(mate.f_CurHP()),
      maxHitPoints(mate.f_MaxHp()) {
    if (!role) throw Fault(QStringLiteral("a mate of the run has no role"));
    const auto levels = role->f_RoleGrow();
    if (mate.f_Level() >= 1 && mate.f_Level() <= levels.size())
        grow = levels[mate.f_Level() - 1];
    else
        LogError(QStringLiteral("%1 has no growth for level %2").arg(role->f_name()).arg(mate.f_Level()));
}

RoleInfoBlueprint::RoleInfoBlueprint(BG_Role& role, int position, bool isAlreadyBattle)
    : role(&role), position(position), isAlreadyBattle(isAlreadyBattle) {
    const GameDifficulty difficulty = Run::System().f_DefaultDifficulty();
    const auto rows = role.f_RoleGrow();
    for (BG_RoleGrow* row : rows)
        if (!grow && row->f_Difficulty() == difficulty) grow = row;
    if (!grow) {
        LogError(QStringLiteral("没有找到%1角色的%2难度下的信息").arg(role.f_name(), ToText(difficulty)));
        if (!rows.isEmpty()) grow = rows.front();
    }
    if (grow) hitPoints = maxHitPoints = grow->f_HP();
}

void RoleInfoBlueprint::Apply(Entity& entity) const {
    auto attr = std::make_shared<AttrComponent>();
    attr->MaxHp = maxHitPoints;
    attr->CurrentHp = hitPoints;
    attr->basicRoleData = role->f_BasicRole();
    attr->Position = position;
    attr->isAlreadyBattle = isAlreadyBattle;
    attr->Role = role;
    if (grow) attr->BuffList = grow->f_InitBuffs();
    attr->Mate = mate;

    auto choice = std::make_shared<AIControlComponet>();
    choice->NpcType = role->f_NpcType();
    choice->SkillGroup = ActionGroups();

    entity.AddAll(std::move(attr), std::make_shared<ActionStateComponent>(), std::move(choice),
                  std::make_shared<HolyRelicComponent>());
}

std::vector<ActionGroup> RoleInfoBlueprint::ActionGroups() const {
    std::vector<ActionGroup> groups;
    if (mate)
        for (BG_MateActionGroups* row : mate->f_MateActionGroups()) groups.emplace_back(*row);
    else if (grow)
        for (BG_RealActionGroups* row : grow->f_ActionGroups2()) groups.emplace_back(row->f_Actions(), row->f_Weight());
    if (groups.empty()) LogError(QStringLiteral("%1角色技能没有配置，位置为%2号").arg(role->f_name()).arg(position));
    return groups;
}

void StageBlueprint::Apply(Entity& entity) const {
    auto stage = std::make_shared<StageInfoComponent>();
    stage->StageId = stageId;
    stage->MateList = mateList;
    stage->RoleList = mateList;
    stage->CurrentActionRole = mateList.empty() ? nullptr : mateList.front();
    if (const BG_EnemyGroup* group = BG_EnemyGroup::GetEntity(stageId)) stage->EnemyIdList = group->f_Enemy();
    entity.AddAll(std::move(stage));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Blueprints
