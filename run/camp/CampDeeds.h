#pragma once
#include "engine/kernel/EventBus.h"
#include "run/camp/StoreDataService.h"
#include "run/save/SaveLoadService.h"
#include "run/team/ItemService.h"
#include "tables/BG_HolyRelic.h"

namespace Tessaryn::Oathvane::Game::World::Services {

/// What can be done in the camp, each within one call: whoever saves at any moment saves it whole. What is paid for,
/// but has no room yet, reaches the file when the player has said who goes.
class CampDeeds {
public:
    /// Goods are paid and marked as sold either way. Without room for them the player may give something up: then the
    /// newcomer still waits, and the replace dialog has to ask.
    struct Bought {
        BG_HolyRelic* waitingRelic = nullptr;
        BG_Role* waitingMate = nullptr;
    };

    CampDeeds(StoreDataService& storeDataService, Project::Services::ItemService& itemService, EventBus& events,
              Project::Services::SaveLoadService& saveLoadService)
        : storeDataService(storeDataService),
          itemService(itemService),
          events(events),
          saveLoadService(saveLoadService) {}

    // --- The trader

    Bought BuyGoods(int place, int price);
    /// Or he has a relic there that the run has found meanwhile: a second one often does nothing.
    bool IsSold(int place) const;
    /// New goods for money; the old sold marks go.
    const CardInfoComponent& RenewGoods();
    /// A gift brings better goods. Not at the highest level, and not without the money.
    bool CanGiveToTrader() const;
    bool GiveToTrader();

    // --- The mercenary

    Bought Hire(int place, BG_Role& role);
    const QList<BGId>& RenewMates();
    bool CanGiveToMercenary() const;
    bool GiveToMercenary();

    // --- The clerk

    /// The fallen who can be brought back, in the order of the team.
    static QList<BG_Mates*> GetFallen();
    /// For the run's present price, which rises each time. False, and nothing has happened, without the money.
    static bool Revive(BG_Mates& mate);

    /// Where a mate was let go: over the box of those who stay in the camp, over somebody else, or over an empty place.
    struct Drop {
        bool IsGetInBox = false;
        BG_Mates* ChoiceMate = nullptr;
        int ChoicePos = 0;  ///< 2 to 4
        bool isFromBox = false;
    };
    /// False when it was let go over nothing that changes anything.
    static bool Place(BG_Mates& mate, const Drop& drop);

private:
    StoreDataService& storeDataService;
    Project::Services::ItemService& itemService;
    EventBus& events;
    Project::Services::SaveLoadService& saveLoadService;
};

}  // namespace Tessaryn::Oathvane::Game::World::Services
