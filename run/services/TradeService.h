#pragma once
#include "engine/kernel/EventBus.h"
#include "run/services/ItemService.h"
#include "run/services/StoreDataService.h"

namespace Tessaryn::Oathvane::Game::World::Services {

using Project::Services::ItemService;

/// What changes hands in the camp: goods, mates and gifts. All of a deal happens within one call, so that no save holds
/// half of it.
class TradeService {
public:
    TradeService(EventBus& events, StoreDataService& stock, ItemService& items)
        : events(events), stock(stock), items(items) {}

    /// The offer in that place has been sold today.
    static bool IsSold(int place);
    static bool IsHired(int place);

    /// Buys what the trader offers in that place. The money isn't looked at: who can't pay can't ask. Gives the relic
    /// for which there is no room; it is paid, and the player may take it in place of another.
    BG_HolyRelic* Buy(int place);
    /// New goods for money. Nothing of them is sold yet.
    CardInfoComponent AskForGoods();

    /// Hires the mate of that place. Gives the role when the team is full; it is paid as well.
    BG_Role* Hire(int place);
    const QList<BGId>& AskForMates();

    /// A gift raises the level at which somebody trades. False, and nothing has changed, without the money or at the
    /// highest level.
    bool GiveToTrader();
    bool GiveToMercenary();

private:
    EventBus& events;
    StoreDataService& stock;
    ItemService& items;
};

}  // namespace Tessaryn::Oathvane::Game::World::Services
