#include "battle/rules/player/CardPlayService.h"

#include <algorithm>

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

bool CardPlayService::NeedsTarget(const BG_Skill& skill) {
    return skill.f_SkillTargetType() == SkillTargetType::OurSingle ||
           skill.f_SkillTargetType() == SkillTargetType::EnemySingle;
}

const EntityList& CardPlayService::GetTargets(const BG_Skill& skill) const {
    static const EntityList nobody;
    if (skill.f_SkillTargetType() == SkillTargetType::OurSingle) return stageService.GetMates();
    if (skill.f_SkillTargetType() == SkillTargetType::EnemySingle) return stageService.GetEnemies();
    return nobody;
}

bool CardPlayService::CanPlay(const RuntimeCard& card) const {
    return stageService.IsPlayersTurn() && card.Pile == &handCardService.GetHandCards() && card.IsCanPlay &&
           handCardService.GetCurCosts() >= handCardService.GetPrice(card);
}

bool CardPlayService::CanPlay(const RuntimeCard& card, const Entity* target) const {
    if (!CanPlay(card)) return false;
    if (!NeedsTarget(*card.OriginSkill)) return true;
    const EntityList& targets = GetTargets(*card.OriginSkill);
    return std::find(targets.begin(), targets.end(), target) != targets.end();
}

bool CardPlayService::PlayCard(RuntimeCard& card, Entity* target) {
    if (!CanPlay(card, target)) return false;
    handCardService.PlayHandCard(card, NeedsTarget(*card.OriginSkill) ? target : nullptr);
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
