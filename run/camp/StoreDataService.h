#pragma once
#include <QMap>

#include "engine/database/BGId.h"
#include "run/profile/CultivateService.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Dice.h"
#include "tables/BG_Player.h"
#include "tables/BG_Pub.h"
#include "tables/BG_Skill.h"
#include "tables/BG_Store.h"

namespace Tessaryn::Oathvane::Game {

namespace Project::Services {

/// Whether a lesson is on show: then shop and pub hold what it speaks of. By itself none is.
struct LessonState {
    virtual ~LessonState() = default;
    virtual bool IsInTeaching() const { return false; }
};

}  // namespace Project::Services

namespace World {

namespace Components {

/// What the trader offers. All that are handed out during one visit of the map share one list of goods: a holder sees
/// at once what a refresh or a gift changes.
struct CardInfoComponent {
    Shared<IdList> CardInfos = IdList();  ///< skills and relics, place by place
    float Discount = 0;                   ///< factor for the price of the first place; 0: it is not reduced

    /// What the goods in this place cost today; 0 for a place without any.
    int PriceOf(int place) const;
};

}  // namespace Components

namespace Services {

using Components::CardInfoComponent;
using Project::Services::CultivateService;

/// The stock of trader and mercenary: what they offer on a day, for how much, and what new goods, gifts and purchases
/// do to it. The run keeps the offers: whoever continues a saved day finds them as he has left them. After a battle,
/// also one of the same day, they are new.
///
/// It pays whatever it is told to. Whether the money is there has to be asked before.
class StoreDataService {
public:
    StoreDataService(CultivateService& cultivateService, const Project::Services::LessonState& lessons);

    /// The day's goods, rolled when they are first asked for.
    const CardInfoComponent& GetStoreResult();
    const CardInfoComponent& GetStoreRefresh(bool isCostMoney);
    /// A gift for the trader: the next level, with its further goods. Changes nothing at the highest one.
    const CardInfoComponent& GetStoreLevelUp();
    void BuySkill(int price) { Pay(price); }
    void BuyRelic(int price) { Pay(price); }
    void Buy(const BG_Dice& dice);

    /// The day's mates by place. One who was hired leaves an empty id.
    const QList<BGId>& GetPubResult();
    const QList<BGId>& GetPubRefresh(bool isCostMoney);
    const QList<BGId>& GetPubLevelUp();
    void BuyMate(const BGId& role);
    /// By place, the level that opens it. A place without one stays closed for good.
    QMap<int, int> GetPubLock() const;

    /// The level after this one; nothing when there is none, and no further gift is taken.
    static BG_Store* NextStore(const BG_Store& store);
    static BG_Pub* NextPub(const BG_Pub& pub);

    QMap<int, int> GetStoreLock() const;  ///< by level still to come, the goods that it adds
    int GetCountOfStoreUnlock() const;
    int GetRefreshPrice() const { return nowStore->f_RefreshPrice(); }
    int GetMaxCure() const;
    int GetPubMaxLevel() const;

    BG_Store* nowStore;
    BG_Pub* nowPub;

private:
    using Counts = QMap<NpcQuality, int>;

    void Pay(int price);
    void RefreshCards(int count);
    /// Nobody who is in the team already, nor one of these.
    QList<BGId> RefreshMate(int count, const QList<BGId>& others);

    /// Counts anew how many of each quality there are to be had.
    void CheakQuality(bool isPub);
    CardType RollType() const;
    NpcQuality RollQuality(CardType type) const;
    float GetDiscount() const;

    QList<BG_Skill*> RoleUnlockSkills() const;
    QList<BG_Skill*> SkillsToSell() const;
    QList<BG_HolyRelic*> RelicsToSell() const;
    QList<BG_Role*> MatesToHire() const;
    QList<BG_Role*> GetMates() const;
    bool IsOffered(const BGId& row) const { return lastStore.CardInfos->contains(row); }

    CultivateService& cultivateService;
    const Project::Services::LessonState& lessons;
    BG_Player& playerData;
    BG_BasicData& basicData;
    const GameDifficulty defaultDifficulty;

    int storeCount = 0, pubCount = 0;    // how many a refresh rolls
    int curStoreDay = 0, curPubDay = 0;  // for which the offers were rolled
    CardInfoComponent lastStore;
    QList<BGId> lastPub;
    Counts existSkill, existHolyRelic, existRole;
};

}  // namespace Services

}  // namespace World

}  // namespace Tessaryn::Oathvane::Game
