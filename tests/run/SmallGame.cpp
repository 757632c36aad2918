#include "tests/run/SmallGame.h"

#include "run/events/AlertEvents.h"
#include "run/save/PathConst.h"
#include "tables/BG_ActionTemplate.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_EventData.h"
#include "tables/BG_GameHelpSingleFlag.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Language.h"
#include "tables/BG_Pub.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_RemoveSkillConfig.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_Settings.h"
#include "tables/BG_Skill.h"
#include "tables/BG_Statistics.h"
#include "tables/BG_Store.h"
#include "tables/BG_SystemData.h"
#include "tables/BG_TalentGrow.h"

namespace Tessaryn::Oathvane::Game {
namespace {

template <class Class>
Class& Make(const QString& key) {
    Class& row = Class::NewEntity(BGId::Of(QStringLiteral("BG_") + QLatin1String(Class::OwnTable().Info().name), key));
    row.f_name(key);
    return row;
}
template <class Class, class Owner>
Class& Make(const QString& key, Owner& owner) {
    Class& row = Make<Class>(key);
    Class::OwnTable().SetOwner(row, &owner);
    return row;
}

}  // namespace

SmallGame::SmallGame() {
    Project::Const::PathConst::UseFolder(folder.path());
    subscriptions += events.Subscribe<Project::Events::AlertEvents>(
        [this](Project::Events::AlertEvents& toast) { toasts += toast.Message; });
    Restart();
}

void SmallGame::Restart(bool withNewerContent) {
    saves.reset();
    GameDatabase().Clear();
    MakeContent(withNewerContent);
    talents = std::make_unique<Project::Services::CultivateService>();
    saves = std::make_unique<Project::Services::SaveLoadService>(*talents, events, loop);
    saves->TellPlayerFromNowOn();
}

void SmallGame::MakeContent(bool isNewer) {
    const QString own = isNewer ? "Newer" : "";
    auto& profile = Make<BG_SystemData>(own + "Profile");
    Make<BG_Statistics>(own + "Statistics", profile);
    auto& settings = Make<BG_Settings>(own + "Settings", profile);
    settings.f_MusicVolume(0.5f);
    settings.f_SoundVolume(0.5f);
    for (const char* prompt : {isNewer ? "Shop" : "Map", "Camp"}) Make<BG_GameHelpSingleFlag>(prompt, profile);

    Make<BG_Skill>("Hew");
    if (!isNewer) Make<BG_Skill>("Ward");
    if (!isNewer) Make<BG_HolyRelic>("Tooth");
    Make<BG_ActionTemplate>("Bite").f_Skills_Add(BG_Skill::FindEntity());
    hero = &Make<BG_Role>("Wulfric");
    hero->f_NpcType(NpcTypes::MainRole);
    mate = isNewer ? nullptr : &Make<BG_Role>("Hound");
    if (mate) {
        mate->f_NpcType(NpcTypes::GoodFriend);
        auto& level = Make<BG_RoleGrow>("HoundLevel", *mate);
        level.f_HP(20);
        auto& bite = Make<BG_RealActionGroups>("HoundBite", level);
        bite.f_Weight(100);
        bite.f_Actions(BG_ActionTemplate::FindEntity());
    }

    auto& hardy = Make<BG_Talent>("Hardy");
    hardy.f_Type(TalentType::Start_ExtraHP);
    hardy.f_DefaultUnlock(true);
    for (int i = 1; i <= 3; ++i) {
        auto& growth = Make<BG_TalentGrow>(QString("Hardy%1").arg(i), hardy);
        growth.f_Level(i);
        growth.f_EffectValue(5.0f * i);
    }
    Make<BG_Store>("Store1");
    Make<BG_Pub>("Pub1");
    Make<BG_EnemyGroup>("Wolves");
    auto& doctor = Make<BG_Doctor>("Doctor");
    doctor.f_CureCount(3);
    doctor.f_RescueCost(50);
    for (const char* key : {"SaveDamaged", "SaveFromNewerVersion", "SaveFailed"}) Make<BG_Language>(key).f_EN(key);
}

BG_Player& SmallGame::NewRun() {
    if (BG_Player* old = BG_Player::FindEntity()) old->Delete();
    BG_Player& run = BG_Player::NewEntity();
    auto& stage = BG_Stage::NewEntity(run);
    stage.f_BattleComplete(true);
    auto& data = BG_BasicData::NewEntity(run);
    data.f_MainRole(hero);
    data.f_Date(1);
    data.f_Money(200);
    data.f_Skill(BG_Skill::FindEntities());
    data.f_StoreSold(IntList());
    BG_RemoveSkillConfig::NewEntity(run);
    BG_EventData::NewEntity(run).f_EventNumbers(IntList());
    saves->CheckRecord();
    return run;
}

}  // namespace Tessaryn::Oathvane::Game
