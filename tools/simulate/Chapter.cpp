#include "tools/simulate/Chapter.h"

#include <algorithm>

#include "battle/rules/Run.h"
#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/stage/RoleService.h"
#include "engine/kernel/Random.h"
#include "run/services/ItemService.h"
#include "run/services/RecoverService.h"
#include "tables/BG_CampVisitInfo.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Pub.h"
#include "tables/BG_QuestAwards.h"
#include "tables/BG_Weights.h"

namespace Tessaryn::Oathvane::Game {

using Battlefield::AutoPlayer;
using Battlefield::Components::AttrComponent;

namespace {

// What the road itself gives: events and stories on the way, and the boss of the chapter before.
constexpr int healedOnTheWay = 6;
constexpr float leftByTheLastBoss = 0.8F;
// What nobody spends on mates, in silver.
constexpr int keptForTheRoad = 100;
// A team that is weaker than this asks the doctor.
constexpr float hurt = 0.7F, hurtBeforeABoss = 0.85F;

template <class Class>
Class* OneOf(const QList<Class*>& rows) {
    return rows.isEmpty() ? nullptr : rows[GeneralRandom().Range(0, int(rows.size()))];
}

bool IsInCamp(CampType visitor, int day) {
    const auto visits = Battlefield::Run::Player().f_CampVisitInfo();
    return std::any_of(visits.begin(), visits.end(), [&](const BG_CampVisitInfo* visit) {
        return visit->f_Date() == day && visit->f_WhoVisit().contains(visitor);
    });
}

/// What is left of everybody's hit points, as a share.
float Health() {
    const BG_BasicData& run = Battlefield::Run::BasicData();
    int left = run.f_CurHp(), all = run.f_MaxHp();
    for (const BG_Mates* mate : Battlefield::Run::Player().f_Mates()) {
        left += mate->f_CurHP();
        all += mate->f_MaxHp();
    }
    return float(left) / float(all);
}

}  // namespace

Chapter::Chapter(Battlefield::BattleRunner& battles, Journey& journey, int number)
    : battles(battles), journey(journey) {
    QList<BG_StageConfig*> all = BG_StageConfig::FindEntities([](const BG_StageConfig& day) {
        return day.f_GameDifficulty() == Battlefield::Run::System().f_DefaultDifficulty();
    });
    std::stable_sort(all.begin(), all.end(), [](auto* a, auto* b) { return a->f_Dates() < b->f_Dates(); });
    int chapter = 1;
    for (BG_StageConfig* day : all) {
        if (chapter == number) days.append(day);
        chapter += day->f_IsChapterEnd();
    }
    if (days.isEmpty()) throw Fault(QStringLiteral("there is no chapter %1").arg(number));
}

int Chapter::Play(BG_Role& hero, Camp side, const QString& seed) {
    journey.Begin(hero, seed);
    BG_BasicData& run = Battlefield::Run::BasicData();
    const int first = days.first()->f_Dates();
    journey.GainUntil(first);
    if (first > 1) run.f_CurHp(int(leftByTheLastBoss * float(run.f_MaxHp())));
    for (const BG_StageConfig* day : days) {
        if (day != days.first()) run.f_CurHp(std::min(run.f_MaxHp(), run.f_CurHp() + healedOnTheWay));
        VisitCamp(day->f_Dates());
        if (!Fight(ChooseQuest(*day, side), day->f_Dates())) return day->f_Dates();
    }
    return 0;
}

void Chapter::VisitCamp(int day) {
    if (IsInCamp(CampType::Mercenary, day)) FillTheTeam();
    if (!IsInCamp(CampType::Doctor, day)) return;
    auto& doctor = battles.Get<Project::Services::RecoverService>();
    const float enough = day == days.last()->f_Dates() ? hurtBeforeABoss : hurt;
    while (Health() < enough && doctor.CanRecover()) doctor.Recover();
}

void Chapter::FillTheTeam() {
    constexpr int places = 3;
    BG_BasicData& run = Battlefield::Run::BasicData();
    // One waits there; others come for a drink.
    for (int drink = 0; Battlefield::Run::Player().f_Mates().size() < places;
         drink = run.f_PubLevel()->f_RefreshCost()) {
        const int purse = run.f_Money() - drink - keptForTheRoad;
        BG_Role* mate = OneOf(BG_Role::FindEntities([&](const BG_Role& role) {
            return role.f_NpcType() == NpcTypes::Mate && role.f_Price() > 0 && role.f_Price() <= purse &&
                   role.f_NpcQuality() <= NpcQuality::Blue;
        }));
        if (!mate) return;
        run.f_Money(run.f_Money() - drink - mate->f_Price());
        battles.Get<Project::Services::ItemService>().GetMateItem(*mate);
    }
}

BG_Quest& Chapter::ChooseQuest(const BG_StageConfig& day, Camp side) {
    QList<BG_Quest*> pool = day.f_QuestGroup();
    erase_if(pool, [&](const BG_Quest* quest) { return quest->f_Camp() != side; });
    QList<BG_Quest*> offered;
    while (offered.size() < day.f_QuestNumber()) {
        int all = 0, level = 0;
        for (const BG_Weights* weight : day.f_Weights()) all += weight->f_Weight();
        int drawn = GeneralRandom().Range(0, all);
        for (const BG_Weights* weight : day.f_Weights())
            if (drawn >= 0 && (drawn -= weight->f_Weight()) < 0) level = weight->f_Level();
        QList<BG_Quest*> alike = pool;
        erase_if(alike, [&](const BG_Quest* quest) { return quest->f_QuestLevel() != level; });
        if (alike.isEmpty()) continue;
        offered.append(OneOf(alike));
        pool.removeOne(offered.last());
    }
    return **std::min_element(offered.begin(), offered.end(),
                              [](auto* a, auto* b) { return a->f_QuestLevel() < b->f_QuestLevel(); });
}

/// Who has fallen is gone, and somebody from the camp takes the place.
void Chapter::TakeBack(const QHash<const BG_Mates*, int>& standing) {
    QList<int> free;
    for (BG_Mates* mate : Battlefield::Run::Player().f_Mates()) {
        if (mate->f_MatesStatus() != MatesStatus::GoToBattle) continue;
        mate->f_CurHP(standing.value(mate));
        if (mate->f_CurHP() > 0) continue;
        free.append(mate->f_Position());
        mate->Delete();
    }
    for (BG_Mates* mate : Battlefield::Run::Player().f_Mates()) {
        if (mate->f_MatesStatus() != MatesStatus::InCamp || free.isEmpty()) continue;
        mate->f_MatesStatus(MatesStatus::GoToBattle);
        mate->f_Position(free.takeFirst());
    }
}

bool Chapter::Fight(BG_Quest& quest, int day) {
    BG_EnemyGroup& group = *OneOf(quest.f_EnemyGroups());
    journey.Meet(group, &quest, day);
    battles.Start();
    if (!AutoPlayer(AutoPlayer::Style::Greedy).Finish(battles))
        throw Fault(QStringLiteral("the battle against %1 doesn't end").arg(group.Name()));
    if (!battles.IsVictory()) return false;

    BG_BasicData& run = Battlefield::Run::BasicData();
    auto& roles = battles.Get<Project::Services::RoleService>();
    run.f_CurHp(roles.GetPlayer()->Get<AttrComponent>().CurrentHp);
    QHash<const BG_Mates*, int> standing;
    for (Entity* partner : roles.GetPartners())
        if (const auto& mate = partner->Get<AttrComponent>(); mate.Mate) standing[mate.Mate] = mate.CurrentHp;
    battles.Leave();
    TakeBack(standing);
    const Vector2 money = group.f_QuestAwards().first()->f_Money();
    run.f_Money(run.f_Money() + int(money.x + money.y) / 2);
    journey.Gain(group);
    if (GeneralRandom().Range(0, 100) < group.f_QuestAwards().first()->f_MateDropProbability()) journey.GainMate(group);
    return true;
}

}  // namespace Tessaryn::Oathvane::Game
