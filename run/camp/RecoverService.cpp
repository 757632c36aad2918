#include "run/camp/RecoverService.h"

#include <algorithm>

#include "run/Run.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_NewCamp.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;

void RecoverService::RefreshInfo() {
    const BG_Doctor& doctor = BG_Doctor::GetEntity(0);
    curTime = Run::First(Run::Player().f_NewCamp(), "camp").f_CureCount();
    cureCost = doctor.f_CureCost();
    curePercent = doctor.f_CureAdd();
    cureUP = cultivateService.GetTalentEffect(TalentType::Pub_ReviveHP_UP) + relics.CuringCorrection;
}

bool RecoverService::CanRecover() {
    RefreshInfo();
    return curTime >= 1 && Run::BasicData().f_Money() >= cureCost;
}

bool RecoverService::NeedRecover() {
    RefreshInfo();
    const auto mates = Run::Player().f_Mates();
    const bool isHurt = Run::BasicData().f_CurHp() < Run::BasicData().f_MaxHp() ||
                        std::any_of(mates.begin(), mates.end(), [](const BG_Mates* mate) {
                            return mate->f_CurHP() != 0 && mate->f_CurHP() < mate->f_MaxHp();
                        });
    return curTime != 0 && isHurt;
}

void RecoverService::Recover() {
    if (!CanRecover()) return;
    BG_BasicData& data = Run::BasicData();
    BG_NewCamp& camp = *Run::Player().f_NewCamp().first();
    data.f_CurHp(Healed(data.f_CurHp(), data.f_MaxHp()));
    camp.f_CureCount(camp.f_CureCount() - 1);
    data.f_Money(data.f_Money() - cureCost);
    cultivateService.EndDailyMoney();
    StatisticsService::RecordOnCure(cureCost);
    for (BG_Mates* mate : Run::Player().f_Mates()) mate->f_CurHP(Healed(mate->f_CurHP(), mate->f_MaxHp()));
}

int RecoverService::Healed(int hp, int maximum) const {
    return Run::HitPointsAfter(int((curePercent + cureUP) * float(maximum)), hp, maximum);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
