#include "battle/rules/player/CardPlayService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

bool CardPlayService::NeedsTarget(const BG_Skill& skill) {
    return skill.f_SkillTargetType() == SkillTargetType::OurSingle ||
           skill.f_SkillTargetType() == SkillTargetType::EnemySingle;
}

EntityList CardPlayService::GetTargets(const BG_Skill& skill) const {
    if (skill.f_SkillTargetType() == SkillTargetType::OurSingle) return stageService.GetMates();
    if (skill.f_SkillTargetType() == SkillTargetType::EnemySingle) return stageService.GetEnemies();
    return {};
}

bool CardPlayService::CanPlay(const RuntimeCard& card) const {
    return card.IsCanPlay && handCardService.GetCurCosts() >= handCardService.GetPrice(card);
}

bool CardPlayService::PlayCard(RuntimeCard& card, Entity* target) {
    if (!CanPlay(card)) return false;
    handCardService.PlayHandCard(card, NeedsTarget(*card.OriginSkill) ? target : nullptr);
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
