#pragma once
#include "tables/BG_StageConfig.h"

/// The days of a run and its chapters, at the difficulty that is played.
namespace Tessaryn::Oathvane::Game::Battlefield::Run {

/// In their order.
QList<BG_StageConfig*> Days();
/// What is set for that day; nothing after the last.
const BG_StageConfig* DayAt(int date);

/// Its days come after `Before` and end with `Last`.
struct Chapter {
    int Number = 0;  ///< counted from 1; 0: the day lies beyond the last chapter
    int Before = 0;
    int Last = 0;
};
Chapter ChapterOf(int date);

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Run
