#include <algorithm>

#include "battle/rules/Run.h"
#include "run/services/CampDeeds.h"
#include "run/services/RecoverService.h"
#include "run/services/StatisticsService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_CampVisitInfo.h"
#include "tables/BG_Mates.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

namespace Run = Battlefield::Run;

namespace {

constexpr float hurt = 0.7F;      // a team that is weaker than this asks the doctor
constexpr int forTheDoctor = 40;  // silver that nobody spends on anything else
constexpr int mostRelics = 9;
constexpr int fullField = 3;

struct NoLessons : Project::Services::LessonState {
    bool IsInTeaching() const override { return false; }
};

/// What is left of everybody's hit points, as a share.
float Health() {
    int left = Run::BasicData().f_CurHp(), all = Run::BasicData().f_MaxHp();
    for (const BG_Mates* mate : Run::Player().f_Mates()) {
        left += mate->f_CurHP();
        all += mate->f_MaxHp();
    }
    return float(left) / float(all);
}

int Spare() {
    return Run::BasicData().f_Money() - forTheDoctor;
}

/// Takes what is rarest of what can be paid, relics first; a card of which the deck has two already stays there. What
/// is left after that is a gift.
void VisitTrader(World::Services::StoreDataService& stock, World::Services::CampDeeds& deeds, Ways& ways) {
    const auto& goods = stock.GetStoreResult();
    const auto worthOf = [&](int place) {
        const BGId& row = goods.CardInfos->at(place);
        if (const BG_HolyRelic* relic = BG_HolyRelic::GetEntity(row))
            return Run::Player().f_ActiveHolyRelic().size() < mostRelics
                       ? 10 + int(relic->f_Quality()) + 15 * int(ways.IsWanted(*relic))
                       : 0;
        BG_Skill* card = BG_Skill::GetEntity(row);
        return Run::BasicData().f_Skill().count(card) < 2 ? int(card->f_Quality()) + 15 * int(ways.IsWanted(*card)) : 0;
    };
    for (const BGId& row : *goods.CardInfos) {
        if (const BG_HolyRelic* relic = BG_HolyRelic::GetEntity(row)) ways.See(*relic);
        if (const BG_Skill* card = BG_Skill::GetEntity(row)) ways.See(*card);
    }
    QList<int> places;
    for (int place = 0; place < goods.CardInfos->size(); ++place) places += place;
    std::stable_sort(places.begin(), places.end(), [&](int a, int b) { return worthOf(a) > worthOf(b); });
    for (const int place : places) {
        const int price = goods.PriceOf(place);
        if (worthOf(place) > 0 && price <= Spare()) deeds.BuyGoods(place, price);
    }
    if (deeds.CanGiveToTrader() && stock.nowStore->f_LevelUpPrice() <= Spare()) deeds.GiveToTrader();
}

/// Hires as long as somebody is missing on the field.
void VisitMercenary(World::Services::StoreDataService& stock, World::Services::CampDeeds& deeds) {
    const QList<BGId> people = stock.GetPubResult();
    for (int place = 0; place < people.size(); ++place) {
        BG_Role* role = BG_Role::GetEntity(people[place]);
        if (role && Run::Player().f_Mates().size() < fullField && role->f_Price() <= Spare()) deeds.Hire(place, *role);
    }
    if (deeds.CanGiveToMercenary() && stock.nowPub->f_LevelUPCost() <= Spare()) deeds.GiveToMercenary();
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
    const NoLessons lessons;
    World::Services::StoreDataService stock(day.battles.Get<Project::Services::CultivateService>(), lessons);
    World::Services::CampDeeds deeds(stock, day.battles.Get<Project::Services::ItemService>(),
                                     day.battles.Get<EventBus>());
    if (there.contains(CampType::Mercenary)) VisitMercenary(stock, deeds);
    if (there.contains(CampType::Trader)) VisitTrader(stock, deeds, day.ways);
    while (there.contains(CampType::Clerk) && !deeds.GetFallen().isEmpty() &&
           Run::BasicData().f_RescueCost() <= Spare())
        deeds.Revive(*deeds.GetFallen().first());
    FillTheField();
}

}  // namespace Tessaryn::Oathvane::Game::Runs
