#include "run/camp/CampDeeds.h"

#include "run/Run.h"
#include "run/events/RelicEvents.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_Doctor.h"

namespace Tessaryn::Oathvane::Game::World::Services {

namespace Run = Battlefield::Run;
using Project::Services::Deed;
using Project::Services::StatisticsService;

namespace {

/// The list that the row keeps, in place; a run that never had one gets it.
void MarkSold(Shared<IntList> sold, void (BG_BasicData::*keep)(const Shared<IntList>&), int place) {
    if (!sold) (Run::BasicData().*keep)(sold = IntList());
    sold->append(place);
}

}  // namespace

CampDeeds::Bought CampDeeds::BuyGoods(int place, int price) {
    Bought bought;
    const BGId goods = storeDataService.GetStoreResult().CardInfos->value(place);
    if (BG_HolyRelic* relic = BG_HolyRelic::GetEntity(goods)) {
        if (Run::IsRelicStripFull()) {
            saveLoadService.BeginDeed(Deed::Newcomer);
            bought.waitingRelic = relic;
        } else {
            events.Publish(Project::Events::GetHolyRelicEvent{relic});
        }
        storeDataService.BuyRelic(price);
        StatisticsService::RecordOnBuyRelic(goods, price);
    } else if (BG_Skill* skill = BG_Skill::GetEntity(goods)) {
        itemService.GetSkillItem(*skill);
        storeDataService.BuySkill(price);
        StatisticsService::RecordOnBuySkill(goods, price);
    } else {
        return bought;
    }
    MarkSold(Run::BasicData().f_StoreSold(), &BG_BasicData::f_StoreSold, place);
    return bought;
}

bool CampDeeds::IsSold(int place) const {
    const auto& sold = Run::BasicData().f_StoreSold();
    if (sold && sold->contains(place)) return true;
    const BG_HolyRelic* relic = BG_HolyRelic::GetEntity(storeDataService.GetStoreResult().CardInfos->value(place));
    return relic && Run::HasRelic(relic);
}

const CardInfoComponent& CampDeeds::RenewGoods() {
    if (const auto& sold = Run::BasicData().f_StoreSold()) sold->clear();
    return storeDataService.GetStoreRefresh(true);
}

bool CampDeeds::CanGiveToTrader() const {
    const BG_Store& store = *storeDataService.nowStore;
    return StoreDataService::NextStore(store) && Run::BasicData().f_Money() >= store.f_LevelUpPrice();
}

bool CampDeeds::GiveToTrader() {
    if (!CanGiveToTrader()) return false;
    storeDataService.GetStoreLevelUp();
    return true;
}

CampDeeds::Bought CampDeeds::Hire(int place, BG_Role& role) {
    Bought bought;
    if (Run::IsTeamFull()) saveLoadService.BeginDeed(Deed::Newcomer);
    storeDataService.BuyMate(role.Id());
    if (!itemService.GetMateItem(role)) bought.waitingMate = &role;
    MarkSold(Run::BasicData().f_PubSold(), &BG_BasicData::f_PubSold, place);
    return bought;
}

const QList<BGId>& CampDeeds::RenewMates() {
    if (const auto& sold = Run::BasicData().f_PubSold()) sold->clear();
    return storeDataService.GetPubRefresh(true);
}

bool CampDeeds::CanGiveToMercenary() const {
    const BG_Pub& pub = *storeDataService.nowPub;
    return StoreDataService::NextPub(pub) && Run::BasicData().f_Money() >= pub.f_LevelUPCost();
}

bool CampDeeds::GiveToMercenary() {
    if (!CanGiveToMercenary()) return false;
    storeDataService.GetPubLevelUp();
    return true;
}

QList<BG_Mates*> CampDeeds::GetFallen() {
    QList<BG_Mates*> mates = Run::Player().f_Mates();
    mates.removeIf([](const BG_Mates* mate) { return mate->f_MatesType() != MatesType::NPC || mate->f_CurHP() != 0; });
    return mates;
}

bool CampDeeds::Revive(BG_Mates& mate) {
    BG_BasicData& data = Run::BasicData();
    const BG_Doctor& doctor = BG_Doctor::GetEntity(0);
    if (data.f_Money() < data.f_RescueCost()) return false;
    data.f_Money(data.f_Money() - data.f_RescueCost());
    mate.f_CurHP(int(doctor.f_RescueAdd() * float(mate.f_MaxHp())));
    data.f_RescueCost(data.f_RescueCost() + doctor.f_RescueCostAdd());
    return true;
}

bool CampDeeds::Place(BG_Mates& mate, const Drop& drop) {
    const auto stand = [](BG_Mates& who, int position, MatesStatus status) {
        who.f_Position(position);
        who.f_MatesStatus(status);
    };
    if (drop.IsGetInBox && mate.f_MatesStatus() != MatesStatus::InCamp) {
        stand(mate, 0, MatesStatus::InCamp);
    } else if (drop.ChoiceMate) {
        const int position = mate.f_Position();
        const MatesStatus status = mate.f_MatesStatus();
        stand(mate, drop.ChoiceMate->f_Position(), drop.ChoiceMate->f_MatesStatus());
        stand(*drop.ChoiceMate, position, status);
    } else if (drop.ChoicePos != 0) {
        stand(mate, drop.ChoicePos, drop.isFromBox ? MatesStatus::GoToBattle : mate.f_MatesStatus());
    } else {
        return false;
    }
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::World::Services
