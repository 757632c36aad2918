#include "run/camp/StoreDataService.h"

#include <algorithm>
#include <cmath>

#include "run/Run.h"
#include "run/chance/Choices.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_AllHolyRelic.h"
#include "tables/BG_AllMatePool.h"
#include "tables/BG_AllSkill.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_DiscountWeight.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_MateQuality.h"
#include "tables/BG_Mates.h"
#include "tables/BG_NewCamp.h"
#include "tables/BG_RelicQualityWeight.h"
#include "tables/BG_SkillQualityWeight.h"
#include "tables/BG_TypeWeight.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::World {

namespace Run = Battlefield::Run;
using Battlefield::Services::RandomService;
using Project::Services::DrawByWeight;
using Project::Services::StatisticsService;

int Components::CardInfoComponent::PriceOf(int place) const {
    if (place >= CardInfos->size()) return 0;
    const BGId& goods = CardInfos->at(place);
    const BG_HolyRelic* relic = BG_HolyRelic::GetEntity(goods);
    const BG_Skill* skill = relic ? nullptr : BG_Skill::GetEntity(goods);
    const int price = relic ? relic->f_RelicPriceGold() : skill ? skill->f_Price() : 0;
    return place == 0 && Discount != 0 ? int(std::ceil(float(price) * Discount)) : price;
}

namespace Services {

namespace {

constexpr int dayOfTrader = 2, dayOfMercenary = 3;  // on which the lessons visit them

/// The entries of the pool for a difficulty.
template <class Pool>
const Pool* PoolFor(const QList<Pool*>& pools, GameDifficulty difficulty) {
    const auto pool =
        std::find_if(pools.begin(), pools.end(), [&](const Pool* pool) { return pool->f_Difficulty() == difficulty; });
    return pool == pools.end() ? nullptr : *pool;
}

NpcQuality QualityOf(const BG_Role& role) {
    return role.f_NpcQuality();
}
template <class Goods>
NpcQuality QualityOf(const Goods& goods) {
    return goods.f_Quality();
}

template <class Row>
int CountOf(const QList<Row*>& rows, NpcQuality quality) {
    return int(std::count_if(rows.begin(), rows.end(), [&](const Row* row) { return QualityOf(*row) == quality; }));
}

/// One of this quality, or when none is left, of the lowest that there is.
template <class Row>
Row* Draw(RandomType stream, const QList<Row*>& rows, NpcQuality quality) {
    const auto ofQuality = [&](NpcQuality wanted) {
        QList<Row*> fitting;
        std::copy_if(rows.begin(), rows.end(), std::back_inserter(fitting),
                     [&](const Row* row) { return QualityOf(*row) == wanted; });
        return fitting;
    };
    QList<Row*> fitting = ofQuality(quality);
    for (int other = 0; fitting.isEmpty() && other < int(NpcQuality::Count); ++other)
        fitting = ofQuality(NpcQuality(other));
    return RandomService::OneOf(stream, fitting);
}

template <class Row>
NpcQuality RollAmong(RandomType stream, const QMap<NpcQuality, int>& counts, const QList<Row*>& weights) {
    QList<const Row*> candidates;
    for (auto count = counts.begin(); count != counts.end(); ++count) {
        if (count.value() == 0) continue;
        const auto row = std::find_if(weights.begin(), weights.end(),
                                      [&](const Row* row) { return row->f_Quality() == count.key(); });
        if (row != weights.end()) candidates += *row;
    }
    const int drawn = DrawByWeight(stream, candidates, [](const Row* row) { return row->f_Weight(); });
    if (drawn >= 0) return candidates[drawn]->f_Quality();
    // A gift may come before anybody has counted; then this is nobody's mistake.
    (counts.isEmpty() ? LogInfo : LogError)(QStringLiteral("没有取出等级"));
    return NpcQuality::Green;
}

/// How often new offers were paid for. A day that is continued draws the same numbers once more: whoever goes through
/// as many offers pays for none that he has seen.
int PaidToday(int (BG_OneDay::*count)() const) {
    const BG_OneDay* today = StatisticsService::Today();
    return today ? (today->*count)() : 0;
}

/// Where the run keeps the offers.
BG_NewCamp& Camp() {
    return Run::First(Run::Player().f_NewCamp(), "camp");
}

float FactorOf(DiscountWeight level) {
    switch (level) {
        case DiscountWeight::Nine:
            return 0.9F;
        case DiscountWeight::Eight:
            return 0.8F;
        case DiscountWeight::Seven:
            return 0.7F;
        case DiscountWeight::Six:
            return 0.6F;
        case DiscountWeight::Five:
            return 0.5F;
        default:
            return 1;
    }
}

}  // namespace

StoreDataService::StoreDataService(CultivateService& cultivateService, const Project::Services::LessonState& lessons)
    : cultivateService(cultivateService),
      lessons(lessons),
      playerData(Run::Player()),
      basicData(Run::BasicData()),
      defaultDifficulty(Run::System().f_DefaultDifficulty()) {
    nowStore = basicData.f_StoreLevel();
    nowPub = basicData.f_PubLevel();
    if (!nowStore || !nowPub) throw Fault(QStringLiteral("the run knows neither trader nor mercenary"));
    storeCount = GetCountOfStoreUnlock();
    for (const BG_Pub* pub : BG_Pub::FindEntities())
        if (pub->f_PubLevel() <= nowPub->f_PubLevel()) pubCount += pub->f_AddCount();
}

void StoreDataService::Pay(int price) {
    basicData.f_Money(basicData.f_Money() - price);
    cultivateService.EndDailyMoney();
}

// --- The trader

const CardInfoComponent& StoreDataService::GetStoreResult() {
    if (basicData.f_Date() == curStoreDay) return lastStore;
    curStoreDay = basicData.f_Date();
    BG_NewCamp& camp = Camp();
    const CardInfoComponent left{camp.f_Goods(), camp.f_Discount()};
    for (int paid = PaidToday(&BG_OneDay::f_MerchantRefreshCount); paid >= 0; --paid) GetStoreRefresh(false);
    if (left.CardInfos) {
        lastStore.CardInfos = left.CardInfos;
        // Whoever has learned to haggle since then has a discount as well.
        if (left.Discount != 0) lastStore.Discount = left.Discount;
    }
    camp.f_Goods(lastStore.CardInfos);
    camp.f_Discount(lastStore.Discount);
    return lastStore;
}

const CardInfoComponent& StoreDataService::GetStoreRefresh(bool isCostMoney) {
    lastStore.CardInfos->clear();
    RefreshCards(storeCount);
    if (isCostMoney) {
        Pay(nowStore->f_RefreshPrice());
        StatisticsService::RecordOnMerchantRefresh(nowStore->f_RefreshPrice());
    }
    lastStore.Discount = cultivateService.HasTalent(TalentType::Unlock_PubSale) ? GetDiscount() : 0;
    Camp().f_Discount(lastStore.Discount);
    return lastStore;
}

const CardInfoComponent& StoreDataService::GetStoreLevelUp() {
    BG_Store* next = NextStore(*nowStore);
    if (!next) return lastStore;
    Pay(nowStore->f_LevelUpPrice());
    nowStore = next;
    RefreshCards(nowStore->f_AddCount());
    basicData.f_StoreLevel(nowStore);
    return lastStore;
}

void StoreDataService::Buy(const BG_Dice& dice) {
    basicData.f_Money(basicData.f_Money() - dice.f_Price());
}

void StoreDataService::RefreshCards(int count) {
    CheakQuality(false);
    QList<BGId>& offers = *lastStore.CardInfos;
    for (int i = 0; i < count; ++i) {
        const bool isLesson = i == 0 && lessons.IsInTeaching() && basicData.f_Date() == dayOfTrader;
        if (isLesson && !IsOffered(SkillRows::TutorialSkill)) {
            const BG_Skill& lesson = *SkillRows::TutorialSkill;
            offers += lesson.Id();
            --existSkill[lesson.f_Quality()];
        } else if (RollType() == CardType::HolyRelic) {
            const QList<BG_HolyRelic*> relics = RelicsToSell();
            if (relics.isEmpty()) return;
            const BG_HolyRelic* relic = Draw(RandomType::StoreRelic, relics, RollQuality(CardType::HolyRelic));
            offers += relic->Id();
            --existHolyRelic[relic->f_Quality()];
        } else {
            QList<BG_Skill*> skills = SkillsToSell();
            skills.removeIf([&](const BG_Skill* skill) { return IsOffered(skill->Id()); });
            if (skills.isEmpty()) return;
            const BG_Skill* skill = Draw(RandomType::StoreSkill, skills, RollQuality(CardType::Skill));
            offers += skill->Id();
            --existSkill[skill->f_Quality()];
        }
    }
}

void StoreDataService::CheakQuality(bool isPub) {
    existSkill.clear();
    existHolyRelic.clear();
    existRole.clear();
    const QList<BG_Role*> mates = isPub ? MatesToHire() : QList<BG_Role*>();
    const QList<BG_Skill*> skills = isPub ? QList<BG_Skill*>() : SkillsToSell();
    const QList<BG_HolyRelic*> relics = isPub ? QList<BG_HolyRelic*>() : RelicsToSell();
    for (int i = 0; i < int(NpcQuality::Count); ++i) {
        const auto quality = NpcQuality(i);
        if (isPub) {
            existRole[quality] = CountOf(mates, quality);
        } else {
            existSkill[quality] = CountOf(skills, quality);
            existHolyRelic[quality] = CountOf(relics, quality);
        }
    }
}

QList<BG_Skill*> StoreDataService::RoleUnlockSkills() const {
    QList<BG_Skill*> unlocked;
    for (const BG_CardDropInfo* drops : basicData.f_MainRole()->f_CardDropInfo())
        if (drops->f_Level() <= basicData.f_Level()) unlocked += drops->f_CardDrops();
    return unlocked;
}

QList<BG_Skill*> StoreDataService::SkillsToSell() const {
    const BG_AllSkill* pool = PoolFor(nowStore->f_AllSkill(), defaultDifficulty);
    QList<BG_Skill*> skills = pool ? pool->f_Skill() : QList<BG_Skill*>();
    const QList<BG_Skill*> unlocked = RoleUnlockSkills();
    skills.removeIf([&](BG_Skill* skill) { return !unlocked.contains(skill); });
    return skills;
}

QList<BG_HolyRelic*> StoreDataService::RelicsToSell() const {
    const BG_AllHolyRelic* pool = PoolFor(nowStore->f_AllHolyRelic(), defaultDifficulty);
    QList<BG_HolyRelic*> relics = pool ? pool->f_HolyRelic() : QList<BG_HolyRelic*>();
    relics.removeIf([&](BG_HolyRelic* relic) {
        return IsOffered(relic->Id()) || !relic->f_ExclusiveRole().contains(basicData.f_MainRole()) ||
               Run::HasRelic(relic);
    });
    return relics;
}

CardType StoreDataService::RollType() const {
    const auto weights = nowStore->f_TypeWeight();
    const auto weightOf = [&](CardType type) {
        const auto row = std::find_if(weights.begin(), weights.end(),
                                      [&](const BG_TypeWeight* weight) { return weight->f_Type() == type; });
        return row == weights.end() ? 0 : (*row)->f_Weight();
    };
    const int skill = weightOf(CardType::Skill), relic = weightOf(CardType::HolyRelic);
    if (skill == 0) return CardType::HolyRelic;
    if (relic == 0) return CardType::Skill;
    return RandomService::GetRandomByType(RandomType::StoreWeight, 0, skill + relic) < skill ? CardType::Skill
                                                                                             : CardType::HolyRelic;
}

NpcQuality StoreDataService::RollQuality(CardType type) const {
    if (type == CardType::HolyRelic) {
        const auto weights = nowStore->f_RelicQualityWeight();
        if (weights.isEmpty())
            LogError(QStringLiteral("没有配置技能比重但是填了获得遗物概率，表位置为") + nowStore->f_name());
        return RollAmong(RandomType::StoreSkill, existHolyRelic, weights);
    }
    if (type == CardType::Skill) {
        const auto weights = nowStore->f_SkillQualityWeight();
        if (weights.isEmpty())
            LogError(QStringLiteral("没有配置技能比重但是填了获得技能概率，表位置为") + nowStore->f_name());
        return RollAmong(RandomType::StoreSkill, existSkill, weights);
    }
    return RollAmong(RandomType::Tavern, existRole, nowPub->f_MateQuality());
}

float StoreDataService::GetDiscount() const {
    const auto weights = nowStore->f_DiscountWeight();
    if (weights.isEmpty()) LogError(QStringLiteral("权重未配置"));
    const int drawn = DrawByWeight(RandomType::StoreDiscount, weights,
                                   [](const BG_DiscountWeight* weight) { return weight->f_Weight(); });
    return drawn < 0 ? 1 : FactorOf(weights[drawn]->f_DiscountWeight());
}

BG_Store* StoreDataService::NextStore(const BG_Store& store) {
    return BG_Store::FindEntity([&](const BG_Store& row) { return row.f_Level() == store.f_Level() + 1; });
}

QMap<int, int> StoreDataService::GetStoreLock() const {
    QMap<int, int> locked;
    for (const BG_Store* store : BG_Store::FindEntities())
        if (store->f_Level() > basicData.f_StoreLevel()->f_Level() && store->f_Level() != 1 && store->f_AddCount() != 0)
            locked[store->f_Level()] = store->f_AddCount();
    return locked;
}

int StoreDataService::GetCountOfStoreUnlock() const {
    int count = 0;
    for (const BG_Store* store : BG_Store::FindEntities())
        if (store->f_Level() <= basicData.f_StoreLevel()->f_Level()) count += store->f_AddCount();
    return count;
}

// --- The mercenary

const QList<BGId>& StoreDataService::GetPubResult() {
    if (basicData.f_Date() == curPubDay) return lastPub;
    curPubDay = basicData.f_Date();
    const auto left = Camp().f_People();
    for (int paid = PaidToday(&BG_OneDay::f_SargeRefreshCount); paid >= 0; --paid) GetPubRefresh(false);
    if (left) lastPub = *left;
    Camp().f_People(lastPub);
    return lastPub;
}

const QList<BGId>& StoreDataService::GetPubRefresh(bool isCostMoney) {
    CheakQuality(true);
    for (const BG_Role* mate : GetMates()) --existRole[mate->f_NpcQuality()];
    lastPub = RefreshMate(pubCount, {});
    Camp().f_People(lastPub);
    if (isCostMoney) {
        Pay(nowPub->f_RefreshCost());
        StatisticsService::RecordOnSargeRefresh(nowPub->f_RefreshCost());
    }
    return lastPub;
}

const QList<BGId>& StoreDataService::GetPubLevelUp() {
    BG_Pub* next = NextPub(*nowPub);
    if (!next) return lastPub;
    // On a continued day those who were there have to be known first: nobody comes twice.
    if (Camp().f_People()) GetPubResult();
    Pay(nowPub->f_LevelUPCost());
    nowPub = next;
    const QList<BGId> more = RefreshMate(nowPub->f_AddCount(), lastPub);
    lastPub += more;
    if (const auto& people = Camp().f_People()) *people += more;
    basicData.f_PubLevel(nowPub);
    return lastPub;
}

QList<BGId> StoreDataService::RefreshMate(int count, const QList<BGId>& others) {
    const bool isTaught = lessons.IsInTeaching() && basicData.f_Date() == dayOfMercenary;
    const QList<BG_Role*> mates = GetMates();
    const auto isFree = [&](BG_Role* role) { return !mates.contains(role) && !others.contains(role->Id()); };
    QList<BG_Role*> free = MatesToHire();
    free.removeIf([&](BG_Role* role) { return !isFree(role); });

    QList<BGId> offers;
    for (int i = 0; i < count; ++i) {
        const bool isLesson = isTaught && i == 0 && isFree(&*RoleRows::TutorialMate);
        if (!isLesson && free.isEmpty()) break;
        const BG_Role& role =
            isLesson ? *RoleRows::TutorialMate
                     : *Draw(RandomType::Tavern, free, isTaught ? NpcQuality::Blue : RollQuality(CardType::Mate));
        offers += role.Id();
        --existRole[isTaught ? NpcQuality::Blue : role.f_NpcQuality()];
        free.removeIf([&](const BG_Role* other) { return other == &role; });
    }
    return offers;
}

void StoreDataService::BuyMate(const BGId& role) {
    const BG_Role* mate = BG_Role::GetEntity(role);
    if (!mate) return LogError(QStringLiteral("nobody to hire: ") + role.Text());
    Pay(mate->f_Price());
    if (const auto place = lastPub.indexOf(role); place >= 0) lastPub[place] = BGId();
    StatisticsService::RecordOnBuySarge(role, mate->f_Price());
}

QList<BG_Role*> StoreDataService::MatesToHire() const {
    const BG_AllMatePool* pool = PoolFor(nowPub->f_AllMatePool(), defaultDifficulty);
    return pool ? pool->f_MatePool() : QList<BG_Role*>();
}

QList<BG_Role*> StoreDataService::GetMates() const {
    QList<BG_Role*> roles;
    for (const BG_Mates* mate : playerData.f_Mates()) roles += mate->f_Role();
    return roles;
}

QMap<int, int> StoreDataService::GetPubLock() const {
    QMap<int, int> locked;
    int place = BG_Pub::GetEntity(0).f_AddCount();
    for (const BG_Pub* pub : BG_Pub::FindEntities())
        if (pub->f_PubLevel() != 1 && pub->f_AddCount() != 0) locked[place++] = pub->f_PubLevel();
    return locked;
}

BG_Pub* StoreDataService::NextPub(const BG_Pub& pub) {
    return BG_Pub::FindEntity([&](const BG_Pub& row) { return row.f_PubLevel() == pub.f_PubLevel() + 1; });
}

int StoreDataService::GetMaxCure() const {
    int times = 0;
    for (const BG_Pub* pub : BG_Pub::FindEntities())
        if (pub->f_PubLevel() <= basicData.f_PubLevel()->f_PubLevel()) times += pub->f_AddCureTimes();
    return times;
}

int StoreDataService::GetPubMaxLevel() const {
    int levels = 0;
    for (const BG_Pub* pub : BG_Pub::FindEntities())
        for (const BG_AllMatePool* pool : pub->f_AllMatePool()) levels += pool->f_Difficulty() == defaultDifficulty;
    return levels;
}

}  // namespace Services

}  // namespace Tessaryn::Oathvane::Game::World
