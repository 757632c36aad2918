#include "run/days/Chapters.h"

#include "run/Run.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Run {

QList<BG_StageConfig*> Days() {
    return BG_StageConfig::FindEntities(
        [](const BG_StageConfig& day) { return day.f_GameDifficulty() == System().f_DefaultDifficulty(); },
        [](const BG_StageConfig& a, const BG_StageConfig& b) { return a.f_Dates() < b.f_Dates(); });
}

const BG_StageConfig* DayAt(int date) {
    return BG_StageConfig::FindEntity([&](const BG_StageConfig& day) {
        return day.f_Dates() == date && day.f_GameDifficulty() == System().f_DefaultDifficulty();
    });
}

Chapter ChapterOf(int date) {
    Chapter chapter{1};
    for (const BG_StageConfig* day : Days()) {
        if (!day->f_IsChapterEnd()) continue;
        chapter.Last = day->f_Dates();
        if (chapter.Last >= date) return chapter;
        chapter = {chapter.Number + 1, chapter.Last};
    }
    return {};
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Run
