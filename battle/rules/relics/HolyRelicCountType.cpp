#include "battle/rules/relics/HolyRelicCountType.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

const EnumInfo& InfoOf(HolyRelicCountType) {
    static constexpr EnumMember members[] = {{"NULL", 0},
                                             {"OneRoundPlayAttackCardCount", 1},
                                             {"OneRoundPlaySkillCardCount", 2},
                                             {"OneRoundPlayCurseCardCount", 3},
                                             {"OneRoundPlayCardCount", 4},
                                             {"OneBattlePlayAttackCardCount", 5},
                                             {"OneBattlePlaySkillCardCount", 6},
                                             {"OneBattlePlayCurseCardCount", 7},
                                             {"OneBattlePlayCardCount", 8},
                                             {"RoundCount", 9},
                                             {"LostPinTriggerCount", 10},
                                             {"OneBattlePlayDebuffCardCount", 11},
                                             {"OneBattlePlayBuffCardCount", 12},
                                             {"OneBattlePlayAbilityCardCount", 13}};
    static constexpr EnumInfo info{"HolyRelicCountType", members};
    return info;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
