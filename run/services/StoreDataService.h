#pragma once
#include <map>
#include <memory>

#include "run/services/CultivateService.h"
#include "run/services/Lessons.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Player.h"
#include "tables/BG_Pub.h"
#include "tables/BG_Skill.h"
#include "tables/BG_Store.h"

namespace Tessaryn::Oathvane::Game::World::Services {

using Project::Services::CultivateService;
using Project::Services::ILessons;

/// What the trader offers: cards and relics by their ids, one a place. All of a visit share one list of offers, so
/// whoever holds an earlier one sees it change.
struct CardInfoComponent {
    std::shared_ptr<QList<BGId>> CardInfos = std::make_shared<QList<BGId>>();
    float Discount = 0;  ///< the factor for the first place; 0: none
};

/// The stock of the camp's trader and of its mercenary: what a day offers, what other goods cost, and how both offer
/// more to those who bring gifts.
///
/// It lives as long as one visit of the map. The next one finds new goods, on the same day as well.
class StoreDataService {
public:
    StoreDataService(const CultivateService& cultivateService, const ILessons& teachingService);

    // --- The trader

    /// The day's offers. They are drawn when they are first asked for.
    CardInfoComponent GetStoreResult();
    CardInfoComponent GetStoreRefresh(bool isCostMoney);
    /// Takes the price of the next level and adds its offers. Nothing happens when there is none.
    CardInfoComponent GetStoreLevelUp();
    /// What the offer of that place costs, with its discount; 0 without an offer.
    int GetPrice(int place) const;
    void BuySkill(int price) { Pay(price); }
    void BuyRelic(int price) { Pay(price); }

    const BG_Store& GetStore() const { return *nowStore; }
    int GetRefreshPrice() const { return nowStore->f_RefreshPrice(); }
    /// The level that the next gift leads to; nothing at the highest one.
    BG_Store* GetNextStore() const;

    // --- The mercenary

    /// Today's mates by the ids of their roles. The place of one who was hired holds an empty id.
    const QList<BGId>& GetPubResult();
    const QList<BGId>& GetPubRefresh(bool isCostMoney);
    const QList<BGId>& GetPubLevelUp();
    void BuyMate(const BGId& id);

    const BG_Pub& GetPub() const { return *nowPub; }
    BG_Pub* GetNextPub() const;
    /// The level that opens a place, for the places that no first level has.
    std::map<int, int> GetPubLock() const;

    // --- Questions that nobody asks yet

    /// How many offers each level above the present one adds.
    std::map<int, int> GetStoreLock() const;
    int GetCountOfStoreUnlock() const;
    int GetMaxCure() const;
    int GetPubMaxLevel() const;
    void Buy(const BG_Dice& dice);

private:
    /// How many of each quality can still be offered, in the order in which they were first counted.
    class QualityCounts {
    public:
        int& operator[](NpcQuality quality);
        void Clear() { entries.clear(); }
        bool IsEmpty() const { return entries.empty(); }
        auto begin() const { return entries.begin(); }
        auto end() const { return entries.end(); }

    private:
        std::vector<std::pair<NpcQuality, int>> entries;
    };

    void Pay(int price);
    void CostMoneyTalent();

    void CheakQuality(bool isPub);
    template <class Weight>
    NpcQuality RollQuality(const QList<Weight*>& weights, const QualityCounts& counts, RandomType stream) const;
    template <class Row>
    Row* Draw(const QList<Row*>& eligible, NpcQuality quality, RandomType stream) const;

    void RefreshCards(int count);
    CardType RollType() const;
    float GetDiscount() const;
    QList<BG_Skill*> RoleUnlockSkills() const;
    QList<BG_Skill*> SkillsForSale() const;
    QList<BG_HolyRelic*> RelicsForSale() const;
    bool IsOffered(const BGId& id) const { return lastStore.CardInfos->contains(id); }

    QList<BGId> RefreshMate(int count);
    QList<BG_Role*> MatePool() const;
    QList<BGId> GetMates() const;

    const CultivateService& cultivateService;
    const ILessons& teachingService;
    BG_Player& playerData;
    BG_BasicData& basicData;
    GameDifficulty defaultDifficulty;
    BG_Store* nowStore;
    BG_Pub* nowPub;
    int storeCount;
    int pubCount = 0;

    CardInfoComponent lastStore;
    QList<BGId> lastPub;
    int curStoreDay = 0;
    int curPubDay = 0;
    QualityCounts existSkill, existHolyRelic, existRole;
};

}  // namespace Tessaryn::Oathvane::Game::World::Services
