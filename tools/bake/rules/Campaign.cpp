#include <algorithm>

#include "tables/BG_AllHolyRelic.h"
#include "tables/BG_AllMatePool.h"
#include "tables/BG_AllSkill.h"
#include "tables/BG_CampVisitConfig.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_CardQualityWeight.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_Events.h"
#include "tables/BG_Experience.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_HolyRelicQualityWeight.h"
#include "tables/BG_MainRoleLevel.h"
#include "tables/BG_Map.h"
#include "tables/BG_MateQualityWeight.h"
#include "tables/BG_Medal.h"
#include "tables/BG_Pub.h"
#include "tables/BG_Quest.h"
#include "tables/BG_QuestAwards.h"
#include "tables/BG_Role.h"
#include "tables/BG_StageConfig.h"
#include "tables/BG_Store.h"
#include "tables/BG_Weights.h"
#include "tools/bake/rules/Pools.h"
#include "tools/bake/rules/Rules.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

template <class Award>
void CheckAwards(Findings& wrong, const BG_GameConfig& config, const QList<Award*>& awards, const char* name) {
    QList<GameDifficulty> found;
    for (const Award* award : awards) {
        found.append(award->f_Difficulty());
        if (award->f_Multiple() <= 0) wrong(*award, "must multiply by more than 0");
    }
    std::sort(found.begin(), found.end());
    if (found != QList{GameDifficulty::Easy, GameDifficulty::Normal, GameDifficulty::Hard})
        wrong(config, QString("needs one %1 row for each difficulty").arg(name));
}

// C63
void RunsPayExperienceAndMedals(Findings& wrong) {
    const BG_GameConfig* config = BG_GameConfig::FindEntity();
    if (!config) return;
    CheckAwards(wrong, *config, config->f_Experience(), "Experience");
    CheckAwards(wrong, *config, config->f_Medal(), "Medal");

    const auto curves = config->f_MainRoleLevel();
    for (const BG_Role* role : MainRoles())
        if (std::count_if(curves.begin(), curves.end(), [&](auto* curve) { return curve->f_MainRole() == role; }) != 1)
            wrong(*role, "needs one MainRoleLevel row");
    for (const BG_MainRoleLevel* curve : curves)
        for (int level = 0; !curve->f_LevelExp() || level < curve->f_LevelExp()->Count(); ++level)
            if (!curve->f_LevelExp() || !curve->f_LevelExp()->Contains(level)) {
                wrong(*curve, QString("LevelExp lacks level %1: it goes from 0 without a gap").arg(level));
                break;
            }
}

// C64
void DaysFollowEachOther(Findings& wrong) {
    constexpr int fewest = 6;
    for (int i = 0; i < int(GameDifficulty::Count); ++i) {
        const auto difficulty = GameDifficulty(i);
        QList<BG_StageConfig*> days = BG_StageConfig::FindEntities(
            [&](const BG_StageConfig& day) { return day.f_GameDifficulty() == difficulty; });
        std::stable_sort(days.begin(), days.end(), [](auto* a, auto* b) { return a->f_Dates() < b->f_Dates(); });
        for (int day = 0; day < days.size(); ++day)
            if (days[day]->f_Dates() != day + 1)
                return wrong(*days[day], QString("is day %1 by its place: days are 1, 2, 3 and so on").arg(day + 1));
        if (days.size() < fewest) return wrong(QString("a campaign has %1 days at least").arg(fewest));
        if (!days.last()->f_IsChapterEnd()) wrong(*days.last(), "is the last day: it must end a chapter");
    }
}

/// Those of the day's pool that can be drawn for whoever stands on this side.
QList<BG_Quest*> OfferedTo(Camp side, const BG_StageConfig& day) {
    QList<BG_Quest*> offered;
    for (BG_Quest* quest : day.f_QuestGroup())
        for (const BG_Weights* level : day.f_Weights())
            if (quest->f_Camp() == side && quest->f_QuestLevel() == level->f_Level()) offered.append(quest);
    return offered;
}

bool IsFree(const BG_Quest* quest) {
    return quest->f_PreStory().isEmpty() && quest->f_PreQuest().isEmpty() && quest->f_PreQuest2().isEmpty();
}

// C65, C66
void DaysOfferEnoughToEachSide(Findings& wrong) {
    for (const BG_StageConfig* day : BG_StageConfig::FindEntities()) {
        if (day->f_QuestNumber() < 1) wrong(*day, "must offer a quest at least");
        if (day->f_Weights().isEmpty()) wrong(*day, "must weigh the levels of its quests");
        for (const BG_Weights* level : day->f_Weights())
            if (level->f_Weight() < 1 || level->f_Level() < 1 || level->f_Level() > 5)
                wrong(*day, "must weigh levels from 1 to 5 with 1 at least");
        for (const Camp side : {Camp::Null, Camp::England, Camp::France}) {
            const auto pool = day->f_QuestGroup();
            // On ordinary days a side counts once it can be chosen, which is when there is something to do for it.
            const bool counts =
                side == Camp::Null || day->f_IsBoss() ||
                std::any_of(pool.begin(), pool.end(), [&](auto* quest) { return quest->f_Camp() == side; });
            const QList<BG_Quest*> offered = OfferedTo(side, *day);
            if (!counts) continue;
            if (offered.size() < day->f_QuestNumber() || std::none_of(offered.begin(), offered.end(), IsFree))
                wrong(*day, QString("has %1 quests for the side %2 and offers %3, one of them without conditions")
                                .arg(offered.size())
                                .arg(ToText(side))
                                .arg(day->f_QuestNumber()));
            for (const BG_Weights* level : day->f_Weights())
                if (std::none_of(offered.begin(), offered.end(), [&](auto* quest) {
                        return quest->f_QuestLevel() == level->f_Level() && IsFree(quest);
                    }))
                    wrong(*day, QString("weighs level %1, of which the side %2 has no quest without conditions")
                                    .arg(level->f_Level())
                                    .arg(ToText(side)));
            // Else every run would have the same ones.
            if (day->f_QuestNumber() > 1 && offered.size() == day->f_QuestNumber())
                wrong(*day, QString("offers all that there is for the side %1").arg(ToText(side)));
        }
    }
}

bool HoldsQuests(const BG_Map& place) {
    const BuildingType kind = place.f_BuildingType();
    return kind != BuildingType::Store && kind != BuildingType::Bar && kind != BuildingType::Camp;
}

// C67
void QuestsCanBePlayed(Findings& wrong) {
    for (const BG_Quest* quest : BG_Quest::FindEntities()) {
        if (quest->f_QuestLevel() < 1 || quest->f_QuestLevel() > 5) wrong(*quest, "must have a level from 1 to 5");
        if (quest->f_EnemyGroups().isEmpty()) wrong(*quest, "needs enemies (groups)");
    }
    for (const BG_StageConfig* day : BG_StageConfig::FindEntities())
        if (day->f_GameDifficulty() == GameDifficulty::Easy)
            for (const BG_Quest* quest : day->f_QuestGroup())
                if (!quest->f_DefaultName() || !quest->f_DefaultDesc() || quest->f_Map().isEmpty())
                    wrong(*quest, "is offered on the map: it needs a name, a text and places (at)");
}

// C68
void NobodyWaitsInTheCamp(Findings& wrong) {
    for (const BG_Quest* quest : BG_Quest::FindEntities())
        for (const BG_Map* place : quest->f_Map())
            if (!HoldsQuests(*place)) wrong(*quest, place->f_name() + " holds no quests");
    for (const BG_Events* event : BG_Events::FindEntities())
        for (const BG_Map* place : event->f_Maps())
            if (!HoldsQuests(*place)) wrong(*event, place->f_name() + " holds no events");
}

/// From the first day on.
bool IsUnlocked(const BG_Role& hero, BG_Skill& card) {
    const auto levels = hero.f_CardDropInfo();
    return card.f_IsCommon() || std::any_of(levels.begin(), levels.end(), [&](const BG_CardDropInfo* level) {
               return level->f_Level() == 0 && level->f_CardDrops().contains(&card);
           });
}

// C69, C71, C72
void BattlesArePaid(Findings& wrong) {
    constexpr int choices = 3;
    for (const BG_EnemyGroup* group : BG_EnemyGroup::FindEntities()) {
        if (group->f_Enemy().isEmpty() || group->f_Enemy().size() > 16) wrong(*group, "must have 1 to 16 enemies");
        if (group->f_QuestAwards().isEmpty()) {
            wrong(*group, "needs awards");
            continue;
        }
        const BG_QuestAwards& awards = *group->f_QuestAwards().first();
        if (awards.f_Money().x < 1 || awards.f_Money().y < awards.f_Money().x)
            wrong(*group, "must pay money: 1 at least, and its lower number first");
        for (BG_Role* hero : MainRoles()) {
            if (awards.f_CardDropProbability() > 0 &&
                CountDrawn(awards.f_AllCard(), awards.f_CardQualityWeight(), &BG_Skill::f_Quality,
                           [&](BG_Skill& card) { return IsUnlocked(*hero, card); }) < choices)
                wrong(*group, QString("has fewer than %1 cards for %2 at first").arg(choices).arg(hero->f_name()));
            if (CountDrawn(awards.f_AllHolyRelic(), awards.f_HolyRelicQualityWeight(), &BG_HolyRelic::f_Quality,
                           [&](BG_HolyRelic& relic) {
                               return relic.f_ExclusiveRole().isEmpty() || relic.f_ExclusiveRole().contains(hero);
                           }) < choices)
                wrong(*group, QString("has fewer than %1 relics for %2").arg(choices).arg(hero->f_name()));
        }
        if (awards.f_MateDropProbability() > 0 &&
            CountDrawn(awards.f_AllMate(), awards.f_MateQualityWeight(), &BG_Role::f_NpcQuality,
                       [](BG_Role&) { return true; }) == 0)
            wrong(*group, "has no mate of the qualities that it draws");
    }
}

// C70
void PoolsNameEachOnce(Findings& wrong) {
    const auto check = [&](const auto& row, const auto& pool) {
        QSet<const void*> seen;
        for (const auto* one : pool) {
            if (seen.contains(one)) wrong(row, "names " + one->f_name() + " twice");
            seen.insert(one);
        }
    };
    for (const BG_EnemyGroup* group : BG_EnemyGroup::FindEntities())
        for (const BG_QuestAwards* awards : group->f_QuestAwards()) {
            check(*group, awards->f_AllCard());
            check(*group, awards->f_AllMate());
            check(*group, awards->f_AllHolyRelic());
        }
    for (const BG_Store* level : BG_Store::FindEntities()) {
        for (const BG_AllSkill* pool : level->f_AllSkill()) check(*level, pool->f_Skill());
        for (const BG_AllHolyRelic* pool : level->f_AllHolyRelic()) check(*level, pool->f_HolyRelic());
    }
    for (const BG_Pub* level : BG_Pub::FindEntities())
        for (const BG_AllMatePool* pool : level->f_AllMatePool()) check(*level, pool->f_MatePool());
}

// C73, C74
void TheMapHasRoom(Findings& wrong) {
    const auto places = BG_Map::FindEntities();
    QSet<int> numbers;
    int camps = 0, free = 0;
    for (const BG_Map* place : places) {
        const bool isNamed = place->f_BuildingType() != BuildingType::VacantLand;
        if (numbers.contains(place->f_ID())) wrong(*place, "needs an ID of its own");
        numbers.insert(place->f_ID());
        camps += place->f_BuildingType() == BuildingType::Camp;
        free += HoldsQuests(*place);
        if (HoldsQuests(*place) && place->f_BattleFieldScene().isEmpty())
            wrong(*place, "needs the scenery of its battles");
        if (isNamed && (!place->f_CityName() || place->f_Res().address.isEmpty()))
            wrong(*place, "needs a name and a picture");
    }
    if (camps != 1) wrong(QString("the map has one camp, not %1").arg(camps));

    int quests = 0, events = 3;
    for (const BG_StageConfig* day : BG_StageConfig::FindEntities()) {
        quests = std::max(quests, day->f_QuestNumber());
        // The others may stand on all of its places but one.
        for (const BG_Quest* quest : day->f_QuestGroup())
            if (!quest->f_Map().isEmpty() && quest->f_Map().size() < day->f_QuestNumber())
                wrong(*quest, QString("stands at %1 places, but day %2 has %3 quests")
                                  .arg(quest->f_Map().size())
                                  .arg(day->f_Dates())
                                  .arg(day->f_QuestNumber()));
    }
    if (const BG_GameConfig* config = BG_GameConfig::FindEntity(); config && config->f_EventGenerate())
        for (int count : *config->f_EventGenerate()) events = std::max(events, count);
    if (free < quests + events)
        wrong(QString("the map has %1 places for %2 quests and %3 events").arg(free).arg(quests).arg(events));
}

// C75
void EventsAreCountedForTenDays(Findings& wrong) {
    const BG_GameConfig* config = BG_GameConfig::FindEntity();
    if (!config) return;
    const IntList counts = config->f_EventGenerate() ? *config->f_EventGenerate() : IntList();
    if (counts.size() < 10) wrong(*config, "EventGenerate needs at least ten numbers");
    for (int count : counts)
        if (count < 0) wrong(*config, "EventGenerate holds no number below 0");
}

// C79
void EveryVisitorHasItsDays(Findings& wrong) {
    QList<CampType> found;
    for (const BG_CampVisitConfig* visitor : BG_CampVisitConfig::FindEntities()) found.append(visitor->f_Who());
    std::sort(found.begin(), found.end());
    if (found != QList{CampType::Doctor, CampType::Mercenary, CampType::Trader, CampType::Tutor, CampType::Clerk})
        wrong("CampVisitConfig needs one row each for Doctor, Mercenary, Trader, Tutor and Clerk, and no other");
}

}  // namespace

const std::vector<Rule> campaignRules = {
    {63, RunsPayExperienceAndMedals}, {64, DaysFollowEachOther},  {66, DaysOfferEnoughToEachSide},
    {67, QuestsCanBePlayed},          {68, NobodyWaitsInTheCamp}, {69, BattlesArePaid},
    {70, PoolsNameEachOnce},          {73, TheMapHasRoom},        {75, EventsAreCountedForTenDays},
    {79, EveryVisitorHasItsDays},
};

}  // namespace Tessaryn::Oathvane::Baking
