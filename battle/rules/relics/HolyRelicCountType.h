#pragma once
#include "engine/database/Schema.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// What is counted for relics during a battle.
enum class HolyRelicCountType {
    Null = 0,
    OneRoundPlayAttackCardCount = 1,
    OneRoundPlaySkillCardCount = 2,
    OneRoundPlayCurseCardCount = 3,
    OneRoundPlayCardCount = 4,
    OneBattlePlayAttackCardCount = 5,
    OneBattlePlaySkillCardCount = 6,
    OneBattlePlayCurseCardCount = 7,
    OneBattlePlayCardCount = 8,
    RoundCount = 9,
    LostPinTriggerCount = 10,
    OneBattlePlayDebuffCardCount = 11,
    OneBattlePlayBuffCardCount = 12,
    OneBattlePlayAbilityCardCount = 13,
};
const EnumInfo& InfoOf(HolyRelicCountType);

}  // namespace Tessaryn::Oathvane::Game::Project::Services
