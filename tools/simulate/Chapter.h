#pragma once
#include "battle/headless/AutoPlayer.h"
#include "tables/BG_Mates.h"
#include "tables/BG_StageConfig.h"
#include "tools/simulate/Journey.h"

namespace Tessaryn::Oathvane::Game {

/// One chapter of the campaign, played from its first day to its boss by somebody who always takes the easiest quest,
/// is cured when the doctor is there, hires whom he can pay, and buys nothing else.
class Chapter {
public:
    /// Throws a Fault when there is no such chapter.
    Chapter(Battlefield::BattleRunner& battles, Journey& journey, int number);

    /// The day on which the run ends; 0 when it survives.
    int Play(BG_Role& hero, Camp side, const QString& seed);

private:
    void VisitCamp(int day);
    BG_Quest& ChooseQuest(const BG_StageConfig& day, Camp side);
    bool Fight(BG_Quest& quest, int day);
    void FillTheTeam();
    void TakeBack(const QHash<const BG_Mates*, int>& standing);

    Battlefield::BattleRunner& battles;
    Journey& journey;
    QList<BG_StageConfig*> days;
};

}  // namespace Tessaryn::Oathvane::Game
