#include "run/services/StoreDataService.h"

#include <algorithm>
#include <cmath>

#include "battle/rules/Run.h"
#include "run/services/RandomService.h"
#include "run/services/StatisticsService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_AllHolyRelic.h"
#include "tables/BG_AllMatePool.h"
#include "tables/BG_AllSkill.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_Dice.h"
#include "tables/BG_DiscountWeight.h"
#include "tables/BG_MateQuality.h"
#include "tables/BG_Mates.h"
#include "tables/BG_RelicQualityWeight.h"
#include "tables/BG_SkillQualityWeight.h"
#include "tables/BG_TypeWeight.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::World::Services {

namespace Run = Battlefield::Run;
using Battlefield::Services::RandomService;
using Project::Services::StatisticsService;

namespace {

constexpr int lessonOfTheTrader = 2;     // on this day
constexpr int lessonOfTheMercenary = 3;  // on this one

NpcQuality QualityOf(const BG_Skill& skill) {
    return skill.f_Quality();
}
NpcQuality QualityOf(const BG_HolyRelic& relic) {
    return relic.f_Quality();
}
NpcQuality QualityOf(const BG_Role& role) {
    return role.f_NpcQuality();
}

/// The level's row for the difficulty that is played; nothing when it has none.
template <class Pool>
Pool* For(GameDifficulty difficulty, const QList<Pool*>& pools) {
    const auto found =
        std::find_if(pools.begin(), pools.end(), [&](const Pool* pool) { return pool->f_Difficulty() == difficulty; });
    return found == pools.end() ? nullptr : *found;
}

/// Which row a number from 0 up to the sum of all weights means; nothing beyond them.
template <class Weight>
const Weight* At(int drawn, const QList<Weight*>& rows) {
    for (const Weight* row : rows) {
        if (drawn < row->f_Weight()) return row;
        drawn -= row->f_Weight();
    }
    return nullptr;
}

template <class Weight>
int Sum(const QList<Weight*>& rows) {
    int sum = 0;
    for (const Weight* row : rows) sum += row->f_Weight();
    return sum;
}

float FactorOf(DiscountWeight discount) {
    switch (discount) {
        case DiscountWeight::Nine:
            return 0.9f;
        case DiscountWeight::Eight:
            return 0.8f;
        case DiscountWeight::Seven:
            return 0.7f;
        case DiscountWeight::Six:
            return 0.6f;
        case DiscountWeight::Five:
            return 0.5f;
        default:
            return 1;
    }
}

}  // namespace

int& StoreDataService::QualityCounts::operator[](NpcQuality quality) {
    for (auto& [counted, number] : entries)
        if (counted == quality) return number;
    return entries.emplace_back(quality, 0).second;
}

StoreDataService::StoreDataService(const CultivateService& cultivateService, const ILessons& teachingService)
    : cultivateService(cultivateService),
      teachingService(teachingService),
      playerData(Run::Player()),
      basicData(Run::BasicData()),
      defaultDifficulty(Run::System().f_DefaultDifficulty()),
      nowStore(basicData.f_StoreLevel()),
      nowPub(basicData.f_PubLevel()),
      storeCount(GetCountOfStoreUnlock()) {
    for (const BG_Pub* level : BG_Pub::FindEntities())
        if (level->f_PubLevel() <= nowPub->f_PubLevel()) pubCount += level->f_AddCount();
}

// --- Money

void StoreDataService::Pay(int price) {
    basicData.f_Money(basicData.f_Money() - price);
    CostMoneyTalent();
}

/// Whoever has spent something in the camp gets no more daily money from that talent.
void StoreDataService::CostMoneyTalent() {
    if (cultivateService.GetTalentEffect(TalentType::EveryDay_ExtraMoney) != 0 &&
        playerData.f_TalentActived().isEmpty())
        playerData.f_TalentActived({TalentType::EveryDay_ExtraMoney});
}

// --- Qualities

void StoreDataService::CheakQuality(bool isPub) {
    existSkill.Clear();
    existHolyRelic.Clear();
    existRole.Clear();
    const auto count = [](QualityCounts& counts, const auto& rows) {
        for (int quality = 0; quality < int(NpcQuality::Count); ++quality)
            counts[NpcQuality(quality)] = int(std::count_if(
                rows.begin(), rows.end(), [&](const auto* row) { return QualityOf(*row) == NpcQuality(quality); }));
    };
    if (isPub) return count(existRole, MatePool());
    count(existSkill, SkillsForSale());
    count(existHolyRelic, RelicsForSale());
}

template <class Weight>
NpcQuality StoreDataService::RollQuality(const QList<Weight*>& weights, const QualityCounts& counts,
                                         RandomType stream) const {
    QList<const Weight*> candidates;
    for (const auto& [quality, number] : counts) {
        if (number == 0) continue;
        const auto found = std::find_if(weights.begin(), weights.end(),
                                        [&](const Weight* weight) { return weight->f_Quality() == quality; });
        if (found != weights.end()) candidates += *found;
    }
    if (const Weight* drawn = At(RandomService::GetRandomByType(stream, 0, Sum(candidates)), candidates))
        return drawn->f_Quality();
    // Nothing has been counted when the mercenary gets a gift before anybody has looked at his mates.
    if (!counts.IsEmpty()) LogError(QStringLiteral("没有取出等级"));
    return NpcQuality::Green;
}

/// One of that quality. When none is left, one of the others, from the plainest up.
template <class Row>
Row* StoreDataService::Draw(const QList<Row*>& eligible, NpcQuality quality, RandomType stream) const {
    const auto of = [&](NpcQuality wanted) {
        QList<Row*> alike = eligible;
        erase_if(alike, [&](const Row* row) { return QualityOf(*row) != wanted; });
        return alike;
    };
    QList<Row*> alike = of(quality);
    for (int other = 0; alike.isEmpty() && other < int(NpcQuality::Count); ++other) alike = of(NpcQuality(other));
    return RandomService::OneOf(stream, alike);
}

// --- The trader's goods

CardInfoComponent StoreDataService::GetStoreResult() {
    if (std::exchange(curStoreDay, basicData.f_Date()) == basicData.f_Date()) return lastStore;
    return GetStoreRefresh(false);
}

CardInfoComponent StoreDataService::GetStoreRefresh(bool isCostMoney) {
    lastStore.CardInfos->clear();
    lastStore.Discount = 0;
    RefreshCards(storeCount);
    if (isCostMoney) {
        Pay(GetRefreshPrice());
        StatisticsService::RecordOnMerchantRefresh(GetRefreshPrice());
    }
    if (cultivateService.HasTalent(TalentType::Unlock_PubSale)) lastStore.Discount = GetDiscount();
    return lastStore;
}

void StoreDataService::RefreshCards(int count) {
    CheakQuality(false);
    QList<BGId>& offers = *lastStore.CardInfos;
    const auto offer = [&](const auto* row, QualityCounts& counts) {
        if (!row) return false;
        offers += row->Id();
        --counts[QualityOf(*row)];
        return true;
    };
    for (int i = 0; i < count; ++i) {
        if (i == 0 && teachingService.IsInTeaching() && basicData.f_Date() == lessonOfTheTrader) {
            offer(&*SkillRows::TutorialSkill, existSkill);
            continue;
        }
        bool isThere = false;
        if (RollType() == CardType::HolyRelic) {
            const auto weights = nowStore->f_RelicQualityWeight();
            if (weights.isEmpty())
                LogError(QStringLiteral("没有配置技能比重但是填了获得遗物概率，表位置为") + nowStore->f_name());
            const NpcQuality quality = RollQuality(weights, existHolyRelic, RandomType::StoreSkill);
            isThere = offer(Draw(RelicsForSale(), quality, RandomType::StoreRelic), existHolyRelic);
        } else {
            const auto weights = nowStore->f_SkillQualityWeight();
            if (weights.isEmpty())
                LogError(QStringLiteral("没有配置技能比重但是填了获得技能概率，表位置为") + nowStore->f_name());
            const NpcQuality quality = RollQuality(weights, existSkill, RandomType::StoreSkill);
            QList<BG_Skill*> skills = SkillsForSale();
            erase_if(skills, [&](const BG_Skill* skill) { return IsOffered(skill->Id()); });
            isThere = offer(Draw(skills, quality, RandomType::StoreSkill), existSkill);
        }
        // The trader has nothing else; the remaining places stay closed.
        if (!isThere) return;
    }
}

CardType StoreDataService::RollType() const {
    const auto types = nowStore->f_TypeWeight();
    const auto weightOf = [&](CardType type) {
        const auto found =
            std::find_if(types.begin(), types.end(), [&](const BG_TypeWeight* one) { return one->f_Type() == type; });
        return found == types.end() ? 0 : (*found)->f_Weight();
    };
    const int skills = weightOf(CardType::Skill), relics = weightOf(CardType::HolyRelic);
    if (skills == 0) return CardType::HolyRelic;
    if (relics == 0) return CardType::Skill;
    return RandomService::GetRandomByType(RandomType::StoreWeight, 0, skills + relics) < skills ? CardType::Skill
                                                                                                : CardType::HolyRelic;
}

float StoreDataService::GetDiscount() const {
    const auto weights = nowStore->f_DiscountWeight();
    if (weights.isEmpty()) LogError(QStringLiteral("权重未配置"));
    const auto* drawn = At(RandomService::GetRandomByType(RandomType::StoreDiscount, 0, Sum(weights)), weights);
    return FactorOf(drawn ? drawn->f_DiscountWeight() : DiscountWeight::Null);
}

QList<BG_Skill*> StoreDataService::RoleUnlockSkills() const {
    QList<BG_Skill*> unlocked;
    for (const BG_CardDropInfo* level : basicData.f_MainRole()->f_CardDropInfo())
        if (level->f_Level() <= basicData.f_Level()) unlocked += level->f_CardDrops();
    return unlocked;
}

/// What the main role has learned to use. Cards that lie on the table already are still among them.
QList<BG_Skill*> StoreDataService::SkillsForSale() const {
    const auto* pool = For(defaultDifficulty, nowStore->f_AllSkill());
    QList<BG_Skill*> skills = pool ? pool->f_Skill() : QList<BG_Skill*>();
    const QList<BG_Skill*> unlocked = RoleUnlockSkills();
    erase_if(skills, [&](BG_Skill* skill) { return !unlocked.contains(skill); });
    return skills;
}

QList<BG_HolyRelic*> StoreDataService::RelicsForSale() const {
    const auto* pool = For(defaultDifficulty, nowStore->f_AllHolyRelic());
    QList<BG_HolyRelic*> relics = pool ? pool->f_HolyRelic() : QList<BG_HolyRelic*>();
    const auto held = playerData.f_ActiveHolyRelic();
    BG_Role* hero = basicData.f_MainRole();
    erase_if(relics, [&](const BG_HolyRelic* relic) {
        return IsOffered(relic->Id()) || !relic->f_ExclusiveRole().contains(hero) ||
               std::any_of(held.begin(), held.end(),
                           [&](const BG_ActiveHolyRelic* active) { return active->f_Relic() == relic; });
    });
    return relics;
}

BG_Store* StoreDataService::GetNextStore() const {
    return BG_Store::FindEntity([&](const BG_Store& row) { return row.f_Level() == nowStore->f_Level() + 1; });
}

CardInfoComponent StoreDataService::GetStoreLevelUp() {
    BG_Store* next = GetNextStore();
    if (!next) return lastStore;
    Pay(nowStore->f_LevelUpPrice());
    nowStore = next;
    RefreshCards(next->f_AddCount());
    basicData.f_StoreLevel(next);
    return lastStore;
}

int StoreDataService::GetPrice(int place) const {
    const QList<BGId>& offers = *lastStore.CardInfos;
    if (place >= offers.size()) return 0;
    const BG_HolyRelic* relic = BG_HolyRelic::GetEntity(offers[place]);
    const BG_Skill* skill = relic ? nullptr : BG_Skill::GetEntity(offers[place]);
    const int price = relic ? relic->f_RelicPriceGold() : skill ? skill->f_Price() : 0;
    if (place != 0 || !cultivateService.HasTalent(TalentType::Unlock_PubSale)) return price;
    return static_cast<int>(std::ceil(static_cast<float>(price) * lastStore.Discount));
}

// --- The mercenary's mates

const QList<BGId>& StoreDataService::GetPubResult() {
    if (std::exchange(curPubDay, basicData.f_Date()) == basicData.f_Date()) return lastPub;
    return GetPubRefresh(false);
}

const QList<BGId>& StoreDataService::GetPubRefresh(bool isCostMoney) {
    CheakQuality(true);
    for (const BG_Mates* mate : playerData.f_Mates()) --existRole[mate->f_Role()->f_NpcQuality()];
    lastPub = RefreshMate(pubCount);
    if (isCostMoney) {
        Pay(nowPub->f_RefreshCost());
        StatisticsService::RecordOnSargeRefresh(nowPub->f_RefreshCost());
    }
    return lastPub;
}

QList<BGId> StoreDataService::RefreshMate(int count) {
    QList<BGId> offers;
    const bool isLesson = teachingService.IsInTeaching() && basicData.f_Date() == lessonOfTheMercenary;
    for (int i = 0; i < count; ++i) {
        if (isLesson && i == 0) {
            offers += RoleRows::TutorialMate;
            --existRole[NpcQuality::Blue];
            continue;
        }
        const NpcQuality quality =
            isLesson ? NpcQuality::Blue : RollQuality(nowPub->f_MateQuality(), existRole, RandomType::Tavern);
        QList<BG_Role*> free = MatePool();
        const QList<BGId> owned = GetMates();
        erase_if(free, [&](const BG_Role* role) { return owned.contains(role->Id()) || offers.contains(role->Id()); });
        const BG_Role* mate = Draw(free, quality, RandomType::Tavern);
        if (!mate) break;  // nobody else is looking for work
        offers += mate->Id();
        --existRole[mate->f_NpcQuality()];
    }
    return offers;
}

QList<BG_Role*> StoreDataService::MatePool() const {
    const auto* pool = For(defaultDifficulty, nowPub->f_AllMatePool());
    return pool ? pool->f_MatePool() : QList<BG_Role*>();
}

QList<BGId> StoreDataService::GetMates() const {
    QList<BGId> owned;
    for (const BG_Mates* mate : playerData.f_Mates()) owned += mate->f_Role()->Id();
    return owned;
}

BG_Pub* StoreDataService::GetNextPub() const {
    return BG_Pub::FindEntity([&](const BG_Pub& row) { return row.f_PubLevel() == nowPub->f_PubLevel() + 1; });
}

const QList<BGId>& StoreDataService::GetPubLevelUp() {
    BG_Pub* next = GetNextPub();
    if (!next) return lastPub;
    Pay(nowPub->f_LevelUPCost());
    nowPub = next;
    lastPub += RefreshMate(next->f_AddCount());
    basicData.f_PubLevel(next);
    return lastPub;
}

void StoreDataService::BuyMate(const BGId& id) {
    const int price = BG_Role::GetEntity(id)->f_Price();
    basicData.f_Money(basicData.f_Money() - price);
    if (const qsizetype place = lastPub.indexOf(id); place >= 0) lastPub[place] = BGId();
    StatisticsService::RecordOnBuySarge(id, price);
    CostMoneyTalent();
}

std::map<int, int> StoreDataService::GetPubLock() const {
    std::map<int, int> locks;
    int place = BG_Pub::GetEntity(0).f_AddCount();
    for (const BG_Pub* level : BG_Pub::FindEntities())
        if (level->f_PubLevel() != 1 && level->f_AddCount() != 0) locks[place++] = level->f_PubLevel();
    return locks;
}

// --- Questions that nobody asks yet

std::map<int, int> StoreDataService::GetStoreLock() const {
    std::map<int, int> locks;
    for (const BG_Store* level : BG_Store::FindEntities())
        if (level->f_Level() > basicData.f_StoreLevel()->f_Level() && level->f_Level() != 1 && level->f_AddCount() != 0)
            locks[level->f_Level()] = level->f_AddCount();
    return locks;
}

int StoreDataService::GetCountOfStoreUnlock() const {
    int count = 0;
    for (const BG_Store* level : BG_Store::FindEntities())
        if (level->f_Level() <= basicData.f_StoreLevel()->f_Level()) count += level->f_AddCount();
    return count;
}

int StoreDataService::GetMaxCure() const {
    int cures = 0;
    for (const BG_Pub* level : BG_Pub::FindEntities())
        if (level->f_PubLevel() <= basicData.f_PubLevel()->f_PubLevel()) cures += level->f_AddCureTimes();
    return cures;
}

int StoreDataService::GetPubMaxLevel() const {
    int levels = 0;
    for (const BG_Pub* level : BG_Pub::FindEntities())
        for (const BG_AllMatePool* pool : level->f_AllMatePool()) levels += pool->f_Difficulty() == defaultDifficulty;
    return levels;
}

void StoreDataService::Buy(const BG_Dice& dice) {
    basicData.f_Money(basicData.f_Money() - dice.f_Price());
}

}  // namespace Tessaryn::Oathvane::Game::World::Services
