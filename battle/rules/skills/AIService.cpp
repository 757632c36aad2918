#include "battle/rules/skills/AIService.h"

#include "run/chance/RandomService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using namespace Components;

std::optional<SkillReleasedComponent> AIService::ReleaseSkillByAI(Entity& role, bool isRelease) {
    const EntityList& mates = stageService.GetMates();
    const EntityList& enemies = stageService.GetEnemies();
    if (mates.empty() || enemies.empty()) return {};
    CheckIfAIListOver(role);
    auto& choice = role.Get<AIControlComponet>();
    if (choice.CurIndex < 0) return {};
    const BG_ActionTemplate* actions = choice.SkillGroup[choice.CurIndex].Actions();
    BG_Skill* skill = actions ? actions->f_Skills().value(choice.CurConfigLines) : nullptr;
    if (!skill) return {};
    role.Get<AttrComponent>().NextSkill = skill;

    SkillReleasedComponent released;
    released.SkillId = skill->Id();
    const bool isEnemy = role.Has<EnemyComponent>();
    switch (skill->f_SkillTargetType()) {
        case SkillTargetType::Self:
            released.DefenceRole = &role;
            break;
        case SkillTargetType::EnemySingle:
            released.DefenceRole = RandomService::OneOf(RandomType::AiSkill, isEnemy ? mates : enemies);
            break;
        case SkillTargetType::OurSingle:
            released.DefenceRole = RandomService::OneOf(RandomType::AiSkill, isEnemy ? enemies : mates);
            break;
        default:
            break;
    }
    if (isRelease) ++choice.CurConfigLines;
    return released;
}

void AIService::CheckIfAIListOver(Entity& role) {
    const auto& choice = role.Get<AIControlComponet>();
    if (choice.CurIndex >= 0) {
        const BG_ActionTemplate* actions = choice.SkillGroup[choice.CurIndex].Actions();
        if (actions && choice.CurConfigLines < actions->f_Skills().size()) return;
    }
    ReRollAI(role);
}

void AIService::ReRollAI(Entity& role) {
    auto& choice = role.Get<AIControlComponet>();
    int rest = 0;
    for (const ActionGroup& group : choice.SkillGroup) rest += group.Weight();
    const int drawn = RandomService::GetRandomByType(RandomType::AiSkill, 1, rest + 1);
    choice.CurConfigLines = 0;
    for (int i = static_cast<int>(choice.SkillGroup.size()) - 1; i >= 0; --i) {
        const int weight = choice.SkillGroup[i].Weight();
        if (weight == 0) continue;
        rest -= weight;
        if (drawn >= rest) {
            choice.CurIndex = i;
            return;
        }
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
