#pragma once
#include <QString>

#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Enums {

/// How the battle stands.
enum class StageState { InCombat = 0, Victory = 1, Defeated = 2 };

/// How far its round has come. Each phase leads to the next one, and the last one to the next round.
enum class RoundPhase {
    Idle,                   ///< no round has begun, or the battle is decided
    PlayersRoundAnnounced,  ///< the banner comes first
    PlayersTurn,            ///< the player may play cards, use the ultimate, end the turn
    PlayersTurnEnds,        ///< the hand is cleared
    OtherTurns,             ///< mates and enemies act
    OtherTurnsOver,         ///< what they did is still being shown
};

/// Whom redirected damage reaches: the other role instead, or the other role as well.
enum class DamageType { Transfer = 0, Pass = 1 };

/// What the battle waits for before its first round.
enum class StageActions { Init = 0, StoryFinish = 1 };

/// Short signals between the battle's rules and its screens.
enum class BattleUIEvent {
    RoundEnd = 1,
    Reset = 2,
    RoleReset = 3,
    BattleVictory = 4,
    BattleDefeated = 5,
    UpDateShield = 6,
    UpdateAllPrediction = 7,
    DiceAnimationOver = 8,
    OurRoundReport = 9,
    EnemyRoundReport = 10,
    Over = 11,
    OnBattleStatuExitClick = 12,
    ShowBattleStatuExit = 13,
};

QString ToText(StageState value);
QString ToText(DamageType value);
QString ToText(StageActions value);
QString ToText(BattleUIEvent value);

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Enums
