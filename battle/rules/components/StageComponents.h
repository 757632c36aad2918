#pragma once
#include <QList>

#include "battle/rules/components/Enums.h"
#include "battle/rules/components/Influence.h"
#include "engine/kernel/Observable.h"
#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The battle itself: who stands on the field, who is still to be beaten, how it ended.
/// The lists change while roles die: whoever acts on their members walks a copy.
struct StageInfoComponent {
    Observable<int> EnemyCount;  ///< reserves included; none left: won
    int RoundCount = 0;
    EntityList RoleList;
    EntityList EnemyList;
    EntityList MateList;  ///< the main role first
    Entity* CurrentActionRole = nullptr;
    QList<BG_Role*> EnemyIdList;
    Observable<bool> IsPlayerLive{true};
    BGId StageId;  ///< the enemy group
    enum Enums::StageState StageState = Enums::StageState::InCombat;
    Enums::RoundPhase Phase = Enums::RoundPhase::Idle;
};

/// Where effect systems leave their reports until the resolution collects them.
struct InfluenceComponent {
    InfluenceList influences;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
