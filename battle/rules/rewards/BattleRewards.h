#pragma once
#include <QMap>

#include "battle/rules/rewards/SettlementService.h"
#include "engine/kernel/EventBus.h"
#include "run/team/ItemService.h"
#include "tables/BG_Quest.h"

namespace Tessaryn::Oathvane::Game::Project::Services {
class HolyRelicDataService;
}

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Project::Services::CultivateService;
using Project::Services::HolyRelicDataService;
using Project::Services::ItemService;

/// The rewards of one won battle. Its gold is paid as they are opened. Cards, a mate and relics are offered as far as
/// they were drawn; each kind is taken or left for silver, once. What is taken belongs to the run at once.
class BattleRewards {
public:
    enum class Decision { Open, Taken, Left };

    BattleRewards(SettlementService& settlementService, ItemService& itemService,
                  HolyRelicDataService& holyRelicDataService, CultivateService& cultivateService, EventBus& events);

    /// Draws everything for the enemy group that the run has fought last.
    void Open();

    int GetGold() const { return gold; }  ///< paid by `Open`
    int GetAbandonPrice() const { return abandonPrice; }
    const QList<CardType>& GetKinds() const { return kinds; }  ///< that are offered, in the order of their tabs
    const QList<BG_Skill*>& GetCards() const { return cards; }
    const QList<BG_HolyRelic*>& GetRelics() const { return relics; }
    BG_Role* GetMate() const { return mate; }

    /// Each of the next three does nothing when its kind isn't open any more. False when there is no room: the player
    /// may give something up for it. It counts as taken all the same.
    bool TakeCard(BG_Skill& card);
    bool TakeMate();
    bool TakeRelic(BG_HolyRelic& relic);
    void Abandon(CardType kind);
    /// It can't be shown, so it was never offered.
    void Withdraw(CardType kind);

    Decision GetDecision(CardType kind) const { return decisions.value(kind, Decision::Open); }
    bool IsDecided() const;
    /// What was taken; nothing for a kind that wasn't.
    BG_Skill* GetTakenCard() const { return takenCard; }
    BG_HolyRelic* GetTakenRelic() const { return takenRelic; }
    /// Who has come along, and what is carried on: nothing also when the player has turned it away for want of room.
    BG_Role* GetGainedMate() const;
    BG_HolyRelic* GetGainedRelic() const;
    bool HasGainedAnything() const { return takenCard || GetGainedMate() || GetGainedRelic(); }

    /// Moves the balance between the two crowns: both forces together are 200.
    static void GetForce(Camp camp, int amount);

private:
    void PayGold(const BG_QuestAwards& awards, const BG_Quest* quest);
    void GetMoney(int amount);
    bool Decide(CardType kind, Decision decision);

    SettlementService& settlementService;
    ItemService& itemService;
    HolyRelicDataService& holyRelicDataService;
    CultivateService& cultivateService;
    EventBus& events;

    int gold = 0;
    int abandonPrice = 0;
    QList<CardType> kinds;
    QList<BG_Skill*> cards;
    BG_Role* mate = nullptr;
    QList<BG_HolyRelic*> relics;
    QMap<CardType, Decision> decisions;
    BG_Skill* takenCard = nullptr;
    BG_HolyRelic* takenRelic = nullptr;
    QList<BG_Mates*> matesBefore;  // when the mate was taken
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
