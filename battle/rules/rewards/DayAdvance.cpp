#include "battle/rules/rewards/DayAdvance.h"

#include <algorithm>

#include "battle/rules/events/PlayerEvents.h"
#include "battle/rules/relics/HolyRelicDataService.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "tables/BG_Mates.h"
#include "tables/BG_NewCamp.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Components::AttrComponent;

namespace {

constexpr int LastLessonDay = 4;

}  // namespace

DayAdvance::DayAdvance(EventBus& events, Project::Services::RoleService& roleService,
                       Project::Services::CultivateService& cultivateService,
                       Project::Services::SaveLoadService& saveLoadService)
    : roleService(roleService), cultivateService(cultivateService), saveLoadService(saveLoadService) {
    victory = events.Subscribe<Events::BattleEnds>([this](const Events::BattleEnds& end) {
        if (end.IsVictory) TakeHitPoints();
    });
}

void DayAdvance::Commit() {
    BG_Stage& stage = Run::Stage();
    DropStateCards();
    ForgetOffers();
    // The battle of a random event is a part of its day.
    if (stage.f_IsEventBattle())
        stage.f_IsEventBattle(false);
    else
        BeginNextDay();
    stage.f_BattleComplete(true);
    stage.f_BatteCount(stage.f_BatteCount() + 1);
    if (!hasHitPoints) TakeHitPoints();
    TakeBackTeam();
    saveLoadService.Save();
}

void DayAdvance::DropStateCards() {
    QList<BG_Skill*> deck = Run::BasicData().f_Skill();
    if (erase_if(deck, [](const BG_Skill* card) { return card->f_SkillType() == SkillType::State; }) > 0)
        Run::BasicData().f_Skill(deck);
}

/// Trader and mercenary have new ones, of which nothing is sold.
void DayAdvance::ForgetOffers() {
    BG_BasicData& data = Run::BasicData();
    if (data.f_StoreSold()) data.f_StoreSold()->clear();
    if (data.f_PubSold()) data.f_PubSold()->clear();
    for (BG_NewCamp* camp : Run::Player().f_NewCamp()) {
        camp->f_Goods(nullptr);
        camp->f_People(nullptr);
    }
}

void DayAdvance::BeginNextDay() {
    BG_BasicData& data = Run::BasicData();
    BG_Stage& stage = Run::Stage();
    stage.f_CurQuest(nullptr);

    const int day = data.f_Date();
    data.f_Date(day + 1);
    if (day == LastLessonDay) Run::System().f_TeachingEnable(false);

    const int wages = int(cultivateService.GetTalentEffect(TalentType::EveryDay_ExtraMoney));
    if (!Run::Player().f_TalentActived().contains(TalentType::EveryDay_ExtraMoney))
        data.f_Money(data.f_Money() + wages);

    stage.f_RandomEventCompleted(false);
    stage.f_MapRefreshCompleted(false);
    Project::Services::HolyRelicRunend::ChangeHolyRelicDayLayer(-1);
    RandomService::UpdataDaySeeds(day + 1);
}

void DayAdvance::TakeHitPoints() {
    hasHitPoints = true;
    if (const Entity* player = roleService.GetPlayer())
        Run::BasicData().f_CurHp(player->Get<AttrComponent>().CurrentHp);
    for (const Entity* partner : roleService.GetPartners()) {
        const auto& attr = partner->Get<AttrComponent>();
        if (!attr.Mate || attr.Mate->IsDeleted()) continue;
        attr.Mate->f_CurHP(std::max(0, int(attr.CurrentHp)));
        if (attr.CurrentHp <= 0) fallen.push_back(attr.Mate);
    }
}

/// Whoever has fallen is gone, but for somebody of the story, who is carried to the camp.
void DayAdvance::TakeBackTeam() {
    if (roleService.GetPartners().empty()) return;
    // Whatever a story has healed since, it wakes nobody.
    for (BG_Mates* mate : fallen)
        if (!mate->IsDeleted()) mate->f_CurHP(0);
    for (BG_Mates* mate : Run::Player().f_Mates()) {
        if (mate->f_CurHP() > 0) continue;
        if (mate->f_MatesType() == MatesType::NPC) {
            mate->f_MatesStatus(MatesStatus::InCamp);
            mate->f_Position(0);
        } else {
            mate->Delete();
        }
    }
}

void DayAdvance::CulTalent() {
    const int heal = int(cultivateService.GetTalentEffect(TalentType::EveryData_HP));
    BG_BasicData& data = Run::BasicData();
    data.f_CurHp(Run::HitPointsAfter(heal, data.f_CurHp(), data.f_MaxHp()));
    for (BG_Mates* mate : Run::Player().f_Mates())
        if (mate->f_MatesStatus() == MatesStatus::GoToBattle)
            mate->f_CurHP(Run::HitPointsAfter(heal, mate->f_CurHP(), mate->f_MaxHp()));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
