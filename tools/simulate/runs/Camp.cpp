#include <algorithm>

#include "run/Run.h"
#include "run/camp/CampDeeds.h"
#include "run/camp/CampService.h"
#include "run/camp/CardRemoval.h"
#include "run/camp/RecoverService.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_Mates.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

namespace Run = Battlefield::Run;

namespace {

constexpr float hurt = 0.7F;      // a team that is weaker than this asks the doctor
constexpr int forTheDoctor = 40;  // silver that nobody spends on anything else
constexpr int fullField = 3;
constexpr int smallDeck = 10;
constexpr int forGoods = 60;  // silver with which it is worth while to ask for other goods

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

/// How much somebody wants what the trader has in that place: relics first, then the rarest; not at all, a third copy
/// of a card.
int WorthOf(const BGId& goods, const Ways& ways) {
    if (const BG_HolyRelic* relic = BG_HolyRelic::GetEntity(goods))
        return Run::IsRelicStripFull() ? 0 : 10 + int(relic->f_Quality()) + 15 * int(ways.IsWanted(*relic));
    BG_Skill* card = BG_Skill::GetEntity(goods);
    return Run::BasicData().f_Skill().count(card) < 2 ? int(card->f_Quality()) + 15 * int(ways.IsWanted(*card)) : 0;
}

void BuyGoods(Day& day, World::Services::StoreDataService& stock, World::Services::CampDeeds& deeds) {
    const auto& goods = stock.GetStoreResult();
    QList<int> places;
    for (int place = 0; place < goods.CardInfos->size(); ++place) {
        const BGId& row = goods.CardInfos->at(place);
        if (const BG_HolyRelic* relic = BG_HolyRelic::GetEntity(row)) day.ways.See(*relic);
        if (const BG_Skill* card = BG_Skill::GetEntity(row)) day.ways.See(*card);
        places += place;
    }
    const auto worthOf = [&](int place) { return WorthOf(goods.CardInfos->at(place), day.ways); };
    std::stable_sort(places.begin(), places.end(), [&](int a, int b) { return worthOf(a) > worthOf(b); });
    for (const int place : places) {
        const int price = goods.PriceOf(place);
        if (worthOf(place) <= 0 || price > Spare()) continue;
        deeds.BuyGoods(place, price);
        day.purse.Book(BG_HolyRelic::GetEntity(goods.CardInfos->at(place)) ? "relics" : "cards");
    }
}

/// Looks at other goods as long as he could pay for them, and brings a gift for what is left.
void VisitTrader(Day& day, World::Services::StoreDataService& stock, World::Services::CampDeeds& deeds) {
    BuyGoods(day, stock, deeds);
    while (stock.GetRefreshPrice() + forGoods <= Spare()) {
        deeds.RenewGoods();
        day.purse.Book("new goods");
        BuyGoods(day, stock, deeds);
    }
    if (!deeds.CanGiveToTrader() || stock.nowStore->f_LevelUpPrice() > Spare()) return;
    deeds.GiveToTrader();
    day.purse.Book("gifts");
}

/// Hires as long as somebody is missing on the field.
void VisitMercenary(Day& day, World::Services::StoreDataService& stock, World::Services::CampDeeds& deeds) {
    const QList<BGId> people = stock.GetPubResult();
    for (int place = 0; place < people.size(); ++place) {
        BG_Role* role = BG_Role::GetEntity(people[place]);
        if (!role || Run::Player().f_Mates().size() >= fullField || role->f_Price() > Spare()) continue;
        deeds.Hire(place, *role);
        day.purse.Book("companions");
    }
    if (deeds.CanGiveToMercenary() && stock.nowPub->f_LevelUPCost() <= Spare()) {
        deeds.GiveToMercenary();
        day.purse.Book("gifts");
    }
}

/// Forgets what only stands in the way: curses, then the plain cards of the first day.
void VisitTutor(Day& day) {
    const Project::Services::CardRemoval removal(day.battles.Get<Project::Services::CultivateService>());
    QList<BG_Skill*> deck = Run::BasicData().f_Skill();
    const auto worthOf = [&](const BG_Skill* card) {
        return card->f_SkillType() == SkillType::Curse ? -1
                                                       : int(card->f_Quality()) + 15 * int(day.ways.IsWanted(*card));
    };
    if (deck.size() <= smallDeck || removal.Price() > Spare()) return;
    BG_Skill* least =
        *std::min_element(deck.begin(), deck.end(), [&](BG_Skill* a, BG_Skill* b) { return worthOf(a) < worthOf(b); });
    if (worthOf(least) <= int(NpcQuality::White) && removal.Remove(*least)) day.purse.Book("forgetting");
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
    const QList<CampType> there = Project::Services::CampService::VisitorsOn(Run::BasicData().f_Date());
    Project::Services::StatisticsService::RecordOnDayStart(
        there.contains(CampType::Trader), there.contains(CampType::Mercenary), there.contains(CampType::Doctor),
        there.contains(CampType::Tutor));

    auto& doctor = day.battles.Get<Project::Services::RecoverService>();
    while (there.contains(CampType::Doctor) && Health() < hurt && doctor.CanRecover()) {
        doctor.Recover();
        day.purse.Book("cures");
    }
    const Project::Services::LessonState lessons{};
    World::Services::StoreDataService stock(day.battles.Get<Project::Services::CultivateService>(), lessons);
    World::Services::CampDeeds deeds(stock, day.battles.Get<Project::Services::ItemService>(),
                                     day.battles.Get<EventBus>(),
                                     day.battles.Get<Project::Services::SaveLoadService>());
    if (there.contains(CampType::Mercenary)) VisitMercenary(day, stock, deeds);
    if (there.contains(CampType::Tutor)) VisitTutor(day);
    if (there.contains(CampType::Trader)) VisitTrader(day, stock, deeds);
    while (there.contains(CampType::Clerk) && !deeds.GetFallen().isEmpty() &&
           Run::BasicData().f_RescueCost() <= Spare()) {
        deeds.Revive(*deeds.GetFallen().first());
        day.purse.Book("revival");
    }
    FillTheField();
}

}  // namespace Tessaryn::Oathvane::Game::Runs
