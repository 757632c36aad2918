#include <algorithm>

#include "battle/rules/Run.h"
#include "run/services/RecoverService.h"
#include "run/services/StatisticsService.h"
#include "tables/BG_CampVisitInfo.h"
#include "tables/BG_Mates.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

namespace Run = Battlefield::Run;

namespace {

constexpr float hurt = 0.7F;  // a team that is weaker than this asks the doctor

/// What is left of everybody's hit points, as a share.
float Health() {
    int left = Run::BasicData().f_CurHp(), all = Run::BasicData().f_MaxHp();
    for (const BG_Mates* mate : Run::Player().f_Mates()) {
        left += mate->f_CurHP();
        all += mate->f_MaxHp();
    }
    return float(left) / float(all);
}

void FillTheField() {
    QList<int> free{2, 3, 4};
    for (const BG_Mates* mate : Run::Player().f_Mates()) free.removeAll(mate->f_Position());
    for (BG_Mates* mate : Run::Player().f_Mates()) {
        if (mate->f_MatesStatus() != MatesStatus::InCamp || mate->f_CurHP() == 0 || free.isEmpty()) continue;
        mate->f_MatesStatus(MatesStatus::GoToBattle);
        mate->f_Position(free.takeFirst());
    }
}

}  // namespace

void VisitCamp(Day& day) {
    QList<CampType> there;
    for (const BG_CampVisitInfo* visit : Run::Player().f_CampVisitInfo())
        if (visit->f_Date() == Run::BasicData().f_Date()) there += visit->f_WhoVisit();
    Project::Services::StatisticsService::RecordOnDayStart(
        there.contains(CampType::Trader), there.contains(CampType::Mercenary), there.contains(CampType::Doctor),
        there.contains(CampType::Tutor));

    auto& doctor = day.battles.Get<Project::Services::RecoverService>();
    while (there.contains(CampType::Doctor) && Health() < hurt && doctor.CanRecover()) doctor.Recover();
    FillTheField();
}

}  // namespace Tessaryn::Oathvane::Game::Runs
