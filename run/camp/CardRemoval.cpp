#include "run/camp/CardRemoval.h"

#include "run/Run.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_RemoveSkillConfig.h"
#include "tables/BG_SkillConfig.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;

namespace {

BG_RemoveSkillConfig& Prices() {
    return Run::First(Run::Player().f_RemoveSkillConfig(), "price for removing cards");
}

}  // namespace

bool CardRemoval::IsFree() const {
    return Prices().f_FreeCount() > 0 && cultivateService.HasTalent(TalentType::First_DeleteSkill);
}

int CardRemoval::Price() const {
    return IsFree() ? 0 : Prices().f_CurrentCost();
}

bool CardRemoval::Remove(BG_Skill& card) const {
    BG_BasicData& data = Run::BasicData();
    const int price = Price();
    const bool isFree = IsFree();
    if (!isFree && data.f_Money() < price) return false;
    if (!Run::RemoveCard(card)) return false;

    BG_RemoveSkillConfig& prices = Prices();
    if (isFree) {
        prices.f_FreeCount(prices.f_FreeCount() - 1);
        return true;
    }
    data.f_Money(data.f_Money() - price);
    cultivateService.EndDailyMoney();
    StatisticsService::RecordOnRemoveSkill(price);
    prices.f_CurrentCost(
        price + Run::First(BG_GameConfig::GetEntity(0).f_SkillConfig(), "price for removing cards").f_AddCost());
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
