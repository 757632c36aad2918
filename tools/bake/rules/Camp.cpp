#include <QSet>

#include "tables/BG_AllHolyRelic.h"
#include "tables/BG_AllMatePool.h"
#include "tables/BG_AllSkill.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_DiscountWeight.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_MateQuality.h"
#include "tables/BG_Pub.h"
#include "tables/BG_RelicQualityWeight.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_SkillConfig.h"
#include "tables/BG_SkillQualityWeight.h"
#include "tables/BG_Store.h"
#include "tables/BG_TypeWeight.h"
#include "tables/NamedRows.h"
#include "tools/bake/rules/Pools.h"
#include "tools/bake/rules/Rules.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

/// The offers that a level shows: its own and those of the levels before it.
template <class Level>
int OffersAt(const Level& level, int (Level::*number)() const) {
    int offers = 0;
    for (const Level* one : Level::FindEntities())
        if ((one->*number)() <= (level.*number)()) offers += one->f_AddCount();
    return offers;
}

template <class Pool>
bool HasOneForEachDifficulty(const QList<Pool*>& pools) {
    QSet<GameDifficulty> found;
    for (const Pool* pool : pools) found.insert(pool->f_Difficulty());
    return pools.size() == 3 && found.size() == 3;
}

int WeightOf(const BG_Store& level, CardType kind) {
    for (const BG_TypeWeight* weight : level.f_TypeWeight())
        if (weight->f_Type() == kind) return weight->f_Weight();
    return 0;
}

// C93
void ShopLevelsFollowEachOther(Findings& wrong) {
    const auto levels = BG_Store::FindEntities();
    if (levels.isEmpty()) return;
    QList<int> numbers;
    int offers = 0;
    for (const BG_Store* level : levels) {
        numbers.append(level->f_Level());
        offers += level->f_AddCount();
    }
    if (numbers[0] != 1) wrong(*levels[0], "is where every run starts: it must be level 1");
    if (levels[0]->f_AddCount() < 1) wrong(*levels[0], "must offer something");
    std::sort(numbers.begin(), numbers.end());
    for (int i = 0; i < numbers.size(); ++i)
        if (numbers[i] != i + 1) return wrong("the levels of the shop are 1, 2, 3 and so on without a gap");
    if (levels.size() > 5) wrong("the shop has at most five levels");
    if (offers > 9) wrong(QString("the shop shows nine goods at most, its levels offer %1").arg(offers));
}

// C94
void PubLevelsFollowEachOther(Findings& wrong) {
    const auto levels = BG_Pub::FindEntities();
    if (levels.isEmpty()) return;
    int offers = 0;
    for (int i = 0; i < levels.size(); ++i) {
        if (levels[i]->f_PubLevel() != i + 1) wrong(*levels[i], QString("is level %1 by its place").arg(i + 1));
        if (i > 0 && (levels[i]->f_AddCount() < 0 || levels[i]->f_AddCount() > 1))
            wrong(*levels[i], "must add one mate at most");
        offers += levels[i]->f_AddCount();
    }
    if (levels[0]->f_AddCount() < 1) wrong(*levels[0], "must offer a mate");
    if (levels.size() > 5) wrong("the pub has at most five levels");
    if (offers < 3) wrong("the pub has three places, its levels fill fewer");
}

// C95
void LevelsHaveWhatTheyDrawFrom(Findings& wrong) {
    for (const BG_Store* level : BG_Store::FindEntities()) {
        if (level->f_DiscountWeight().isEmpty()) wrong(*level, "needs discount weights");
        const int cards = WeightOf(*level, CardType::Skill), relics = WeightOf(*level, CardType::HolyRelic);
        if (cards + relics <= 0) wrong(*level, "sells neither cards nor relics");
        if (cards > 0 && level->f_SkillQualityWeight().isEmpty())
            wrong(*level, "needs weights for the quality of cards");
        if (relics > 0 && level->f_RelicQualityWeight().isEmpty())
            wrong(*level, "needs weights for the quality of relics");
        if (!HasOneForEachDifficulty(level->f_AllSkill())) wrong(*level, "needs one card pool for each difficulty");
        if (!HasOneForEachDifficulty(level->f_AllHolyRelic()))
            wrong(*level, "needs one relic pool for each difficulty");
    }
    for (const BG_Pub* level : BG_Pub::FindEntities()) {
        if (level->f_MateQuality().isEmpty()) wrong(*level, "needs weights for the quality of mates");
        if (!HasOneForEachDifficulty(level->f_AllMatePool())) wrong(*level, "needs one mate pool for each difficulty");
    }
}

// C96
void ShopHasCardsForEveryMainRole(Findings& wrong) {
    for (const BG_Role* role : MainRoles()) {
        QSet<const BG_Skill*> unlocked;
        for (const BG_CardDropInfo* cards : role->f_CardDropInfo())
            if (cards->f_Level() == 0)
                for (const BG_Skill* card : cards->f_CardDrops()) unlocked.insert(card);
        for (const BG_Store* level : BG_Store::FindEntities())
            for (const BG_AllSkill* pool : level->f_AllSkill()) {
                const int needed = OffersAt(*level, &BG_Store::f_Level);
                const int there = CountDrawn(pool->f_Skill(), level->f_SkillQualityWeight(), &BG_Skill::f_Quality,
                                             [&](BG_Skill& card) { return unlocked.contains(&card); });
                if (there < needed)
                    wrong(*pool, QString("%1 can be offered %2 of its cards at first, the level shows %3")
                                     .arg(role->f_name())
                                     .arg(there)
                                     .arg(needed));
            }
    }
}

// C97
void ShopHasRelicsForEveryMainRole(Findings& wrong) {
    constexpr int ownedAtMost = 9;
    for (const BG_Store* level : BG_Store::FindEntities())
        for (const BG_AllHolyRelic* pool : level->f_AllHolyRelic()) {
            for (const BG_HolyRelic* relic : pool->f_HolyRelic())
                if (relic->f_ExclusiveRole().isEmpty())
                    wrong(*relic, "is for sale, so it must name the main roles that it is for");
            for (BG_Role* role : MainRoles()) {
                const int needed = OffersAt(*level, &BG_Store::f_Level) + ownedAtMost;
                const int there =
                    CountDrawn(pool->f_HolyRelic(), level->f_RelicQualityWeight(), &BG_HolyRelic::f_Quality,
                               [&](BG_HolyRelic& relic) { return relic.f_ExclusiveRole().contains(role); });
                if (there < needed)
                    wrong(*pool, QString("%1 can be offered %2 of its relics; with nine owned it takes %3")
                                     .arg(role->f_name())
                                     .arg(there)
                                     .arg(needed));
            }
        }
}

// C98
void PubHasEnoughMates(Findings& wrong) {
    constexpr int ownedAtMost = 6;
    for (const BG_Pub* level : BG_Pub::FindEntities())
        for (const BG_AllMatePool* pool : level->f_AllMatePool()) {
            const int offers = OffersAt(*level, &BG_Pub::f_PubLevel);
            const int there = CountDrawn(pool->f_MatePool(), level->f_MateQuality(), &BG_Role::f_NpcQuality,
                                         [](BG_Role&) { return true; });
            if (there < offers + ownedAtMost)
                wrong(*pool, QString("holds %1 mates that can come up; with six hired it takes %2")
                                 .arg(there)
                                 .arg(offers + ownedAtMost));
            const QList<BG_Role*>& mates = pool->f_MatePool();
            const int blue = std::count_if(mates.begin(), mates.end(), [](const BG_Role* mate) {
                return mate->f_NpcQuality() == NpcQuality::Blue && mate->Id() != RoleRows::TutorialMate.id;
            });
            if (level->f_PubLevel() == 1 && blue < offers)
                wrong(*pool, QString("needs %1 Blue mates besides the first one that is hired").arg(offers));
        }
}

// C99
void EverythingForSaleHasAPrice(Findings& wrong) {
    const auto check = [&](const Row& row, int price, const char* what) {
        if (price <= 0) wrong(row, QString("%1 must be above 0").arg(what));
    };
    for (const BG_Store* level : BG_Store::FindEntities()) {
        check(*level, level->f_RefreshPrice(), "the price of new goods");
        check(*level, level->f_LevelUpPrice(), "the price of the next level");
    }
    for (const BG_Pub* level : BG_Pub::FindEntities()) {
        check(*level, level->f_RefreshCost(), "the price of new mates");
        check(*level, level->f_LevelUPCost(), "the price of the next level");
    }
    if (const BG_Doctor* doctor = BG_Doctor::FindEntity()) {
        check(*doctor, doctor->f_CureCost(), "the price of a cure");
        check(*doctor, doctor->f_RescueCost(), "the price of a rescue");
        check(*doctor, doctor->f_RescueCostAdd(), "what each rescue adds to it");
    }
    for (const BG_SkillConfig* config : BG_SkillConfig::FindEntities())
        check(*config, config->f_RemoveSkillInitCost(), "the price of removing a card");

    QSet<const Row*> seen;
    const auto checkOnce = [&](const Row& row, int price) {
        if (seen.contains(&row)) return;
        seen.insert(&row);
        check(row, price, "is for sale: its price");
    };
    for (const BG_AllSkill* pool : BG_AllSkill::FindEntities())
        for (const BG_Skill* card : pool->f_Skill()) checkOnce(*card, card->f_Price());
    for (const BG_AllHolyRelic* pool : BG_AllHolyRelic::FindEntities())
        for (const BG_HolyRelic* relic : pool->f_HolyRelic()) checkOnce(*relic, relic->f_RelicPriceGold());
    for (const BG_AllMatePool* pool : BG_AllMatePool::FindEntities())
        for (const BG_Role* mate : pool->f_MatePool()) checkOnce(*mate, mate->f_Price());
}

// C100
void DoctorHeals(Findings& wrong) {
    const BG_Doctor* doctor = BG_Doctor::FindEntity();
    if (!doctor) return;
    for (float share : {doctor->f_CureAdd(), doctor->f_RescueAdd()})
        if (share <= 0 || share > 1) wrong(*doctor, "CureAdd and RescueAdd must lie above 0 and at most at 1");
    for (const BG_Role* role : BG_Role::FindEntities([](BG_Role& r) { return r.f_NpcType() == NpcTypes::NPC; }))
        for (const BG_RoleGrow* level : role->f_RoleGrow())
            if (int(doctor->f_RescueAdd() * float(level->f_HP())) < 1)
                wrong(*level, "has so few hit points that a rescue brings back none");
}

}  // namespace

const std::vector<Rule> campRules = {
    {93, ShopLevelsFollowEachOther},     {94, PubLevelsFollowEachOther},
    {95, LevelsHaveWhatTheyDrawFrom},    {96, ShopHasCardsForEveryMainRole},
    {97, ShopHasRelicsForEveryMainRole}, {98, PubHasEnoughMates},
    {99, EverythingForSaleHasAPrice},    {100, DoctorHeals},
};

}  // namespace Tessaryn::Oathvane::Baking
