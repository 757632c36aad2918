#include "run/services/TradeService.h"

#include "battle/rules/Run.h"
#include "battle/rules/events/RelicEvents.h"
#include "run/services/StatisticsService.h"

namespace Tessaryn::Oathvane::Game::World::Services {

namespace Run = Battlefield::Run;
using Project::Events::GetHolyRelicEvent;
using Project::Services::StatisticsService;

bool TradeService::IsSold(int place) {
    const auto& sold = Run::BasicData().f_StoreSold();
    return sold && sold->contains(place);
}

bool TradeService::IsHired(int place) {
    const auto& hired = Run::BasicData().f_PubSold();
    return hired && hired->contains(place);
}

BG_HolyRelic* TradeService::Buy(int place) {
    const BGId id = stock.GetStoreResult().CardInfos->value(place);
    const int price = stock.GetPrice(place);
    BG_HolyRelic* withoutRoom = nullptr;
    if (BG_Skill* skill = BG_Skill::GetEntity(id)) {
        items.GetSkillItem(*skill);
        stock.BuySkill(price);
        StatisticsService::RecordOnBuySkill(id, price);
    } else if (BG_HolyRelic* relic = BG_HolyRelic::GetEntity(id)) {
        if (Run::Player().f_ActiveHolyRelic().size() >= Run::BasicData().f_RelicLimit())
            withoutRoom = relic;
        else
            events.Publish(GetHolyRelicEvent{relic});
        stock.BuyRelic(price);
        StatisticsService::RecordOnBuyRelic(id, price);
    } else {
        return nullptr;
    }
    BG_BasicData& data = Run::BasicData();
    if (!data.f_StoreSold()) data.f_StoreSold(IntList());
    data.f_StoreSold()->append(place);
    return withoutRoom;
}

CardInfoComponent TradeService::AskForGoods() {
    Run::BasicData().f_StoreSold(IntList());
    return stock.GetStoreRefresh(true);
}

BG_Role* TradeService::Hire(int place) {
    BG_Role* role = BG_Role::GetEntity(stock.GetPubResult().value(place));
    if (!role) return nullptr;
    stock.BuyMate(role->Id());
    BG_BasicData& data = Run::BasicData();
    if (!data.f_PubSold()) data.f_PubSold(IntList());
    data.f_PubSold()->append(place);
    return items.GetMateItem(*role) ? nullptr : role;
}

const QList<BGId>& TradeService::AskForMates() {
    Run::BasicData().f_PubSold(IntList());
    return stock.GetPubRefresh(true);
}

bool TradeService::GiveToTrader() {
    if (!stock.GetNextStore() || Run::BasicData().f_Money() < stock.GetStore().f_LevelUpPrice()) return false;
    stock.GetStoreLevelUp();
    return true;
}

bool TradeService::GiveToMercenary() {
    if (!stock.GetNextPub() || Run::BasicData().f_Money() < stock.GetPub().f_LevelUPCost()) return false;
    stock.GetPubLevelUp();
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::World::Services
