#include "run/NewRunService.h"

#include "engine/kernel/Log.h"
#include "run/Run.h"
#include "run/days/Chapters.h"
#include "run/events/RelicEvents.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_Elite.h"
#include "tables/BG_EliteRefresh.h"
#include "tables/BG_EventData.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_MainRoleLevelAndExo.h"
#include "tables/BG_Map.h"
#include "tables/BG_MapInfo.h"
#include "tables/BG_Pub.h"
#include "tables/BG_RemoveSkillConfig.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_SkillConfig.h"
#include "tables/BG_SkillReplace.h"
#include "tables/BG_Store.h"
#include "tables/BG_TalentGrow.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;

namespace {

/// How far the profile has brought the role; a role that never led a run begins at 0.
BG_MainRoleLevelAndExo& LevelOf(BG_Role& mainRole) {
    for (BG_MainRoleLevelAndExo* level : Run::System().f_MainRoleLevelAndExo())
        if (level->f_MainRole() == &mainRole) return *level;
    BG_MainRoleLevelAndExo& level = BG_MainRoleLevelAndExo::NewEntity(Run::System());
    level.f_MainRole(&mainRole);
    return level;
}

/// Puts as many copies of one card into the deck as it has of another.
void Replace(BG_BasicData& basic, const BG_SkillReplace* replacement, TalentType type) {
    if (!replacement) return LogError(QStringLiteral("缺少配置") + ToText(type));
    const qsizetype copies = basic.f_Skill().count(replacement->f_OrginSkill());
    basic.f_Skill_Remove(replacement->f_OrginSkill());
    for (qsizetype i = 0; i < copies; ++i) basic.f_Skill_Add(replacement->f_NewSkill());
}

}  // namespace

NewRunService::NewRunService(SaveLoadService& saveLoadService, CultivateService& cultivateService,
                             ItemService& itemService, CampService& campService, StatisticsService&, EventBus& events)
    : saveLoadService(saveLoadService),
      cultivateService(cultivateService),
      itemService(itemService),
      campService(campService),
      events(events) {}

void NewRunService::FirstStageSetUp(BG_Role& mainRole) {
    saveLoadService.DeleteStageData(0);
    MakeRun(mainRole);

    campService.GetVisitData(int(Run::Days().size()));

    StatisticsService::RecordOnGameStart(true);
    saveLoadService.CheckRecord();
    AddTalent();
    // The record begins with what the talents gave; nothing of it counts as gained.
    StatisticsService::RecordOnGameStart(false);
    saveLoadService.Save();
}

void NewRunService::MakeRun(BG_Role& mainRole) {
    BG_Player& run = BG_Player::NewEntity();

    BG_Stage& stage = BG_Stage::NewEntity(run);
    stage.f_FranceForce(100);
    stage.f_EnglandForce(100);
    stage.f_BattleComplete(true);

    BG_BasicData& basic = BG_BasicData::NewEntity(run);
    basic.f_Money(200);
    basic.f_PubLevel(&BG_Pub::GetEntity(0));
    basic.f_PubCureTime(basic.f_PubLevel()->f_AddCureTimes());
    basic.f_StoreLevel(&BG_Store::GetEntity(0));
    basic.f_Date(1);
    basic.f_BasicRole(mainRole.f_BasicRole());
    basic.f_MainRole(&mainRole);
    basic.f_RoleLevel(1);
    basic.f_Level(LevelOf(mainRole).f_MainRoleLevel());
    basic.f_Cost(3);
    basic.f_HandCards(10);
    basic.f_RescueCost(BG_Doctor::GetEntity(0).f_RescueCost());
    basic.f_Skill(mainRole.f_TakeSkill());
    basic.f_RelicLimit(9);
    const int hp = Run::First(mainRole.f_RoleGrow(), "growth of its main role").f_HP();
    basic.f_MaxHp(hp);
    basic.f_CurHp(hp);

    BG_RemoveSkillConfig& removal = BG_RemoveSkillConfig::NewEntity(run);
    const auto& prices = Run::First(BG_GameConfig::GetEntity(0).f_SkillConfig(), "price for removing cards");
    removal.f_CurrentCost(prices.f_RemoveSkillInitCost());
    removal.f_FreeCount(1);

    BG_EventData::NewEntity(run).f_EventNumbers(IntList());
    for (const BG_Map* map : BG_Map::FindEntities()) {
        BG_MapInfo& info = BG_MapInfo::NewEntity(run);
        info.f_MapID(map->f_ID());
        info.f_name(map->f_name());
    }
    for (const BG_Elite* elite : BG_Elite::FindEntities())
        BG_EliteRefresh::NewEntity(run).f_CurProbability(elite->f_InitProbability());
}

void NewRunService::AddTalent() {
    BG_BasicData& basic = Run::BasicData();
    const BG_Role* mainRole = basic.f_MainRole();
    const auto effect = [&](TalentType type) { return int(cultivateService.GetTalentEffect(type)); };
    const auto growth = [](const BG_Talents* record) { return record ? CultivateService::GrowthOf(*record) : nullptr; };

    basic.f_MaxHp(basic.f_MaxHp() + effect(TalentType::Start_ExtraHP));
    basic.f_CurHp(basic.f_CurHp() + effect(TalentType::Start_ExtraHP));
    basic.f_Money(basic.f_Money() + effect(TalentType::Start_Extra_Money));
    if (const auto* heal = growth(cultivateService.HasTalent(TalentType::Extra_HealSkill)))
        basic.f_Skill_Add(heal->f_Skill());

    ReplaceSkill(basic, TalentType::BlockSkill_Replace);
    ReplaceSkill(basic, TalentType::StrokeSkill_Replace);
    if (const auto* own = growth(cultivateService.HasTalent(TalentType::WarriorSkill_Replace, mainRole)))
        Replace(basic, own->f_SkillReplace().value(0), TalentType::WarriorSkill_Replace);

    if (const auto* mate = growth(cultivateService.HasTalent(TalentType::Start_TempMate)))
        itemService.GetMateItem(*mate->f_TempMate());

    const BG_Talents* relics = cultivateService.HasTalent(TalentType::UltimateHolyRelic, mainRole);
    if (!relics) relics = cultivateService.HasTalent(TalentType::DefaultHolyRelic, mainRole);
    if (const auto* given = growth(relics))
        for (BG_HolyRelic* relic : given->f_GetHolyRelic()) events.Publish(Events::GetHolyRelicEvent{relic});
}

void NewRunService::ReplaceSkill(BG_BasicData& basic, TalentType type) {
    const BG_Talents* record = cultivateService.HasTalent(type);
    const BG_TalentGrow* growth = record ? CultivateService::GrowthOf(*record) : nullptr;
    if (!growth) return;
    for (const BG_SkillReplace* replacement : growth->f_SkillReplace())
        if (replacement->f_Role() == basic.f_MainRole()) return Replace(basic, replacement, type);
    Replace(basic, nullptr, type);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
