// "Save.dat" is a snapshot (engine/database/Snapshot.cpp describes its format) of the tables that the schema marks as
// saved: all that the profile and the run own.
#include "run/save/SaveLoadService.h"

#include <QFile>

#include "engine/database/Snapshot.h"
#include "engine/kernel/Log.h"
#include "run/chance/RandomService.h"
#include "run/events/AlertEvents.h"
#include "run/save/PathConst.h"
#include "run/team/MateActionGroups.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_EventData.h"
#include "tables/BG_GameHelpSingleFlag.h"
#include "tables/BG_MateActionGroups.h"
#include "tables/BG_Mates.h"
#include "tables/BG_NewCamp.h"
#include "tables/BG_Pub.h"
#include "tables/BG_Random.h"
#include "tables/BG_RemoveSkillConfig.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_Settings.h"
#include "tables/BG_Stage.h"
#include "tables/BG_Statistics.h"
#include "tables/BG_Store.h"
#include "tables/BG_SystemData.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Project::Services {
namespace {

using Battlefield::Services::RandomService;
using Const::PathConst;

QByteArray BytesOf(const QString& path) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) throw SnapshotDamaged(file.errorString());
    return file.readAll();
}

QList<Table*> SavedTables() {
    QList<Table*> saved;
    for (Table& table : GameDatabase().Tables())
        if (table.Info().isSaved) saved += &table;
    return saved;
}

/// Whether the table belongs to the run or to the statistics, which must not run ahead of it.
bool IsOfRun(const Table& table) {
    return table.IsPartOf(BG_Player::OwnTable()) || table.IsPartOf(BG_Statistics::OwnTable());
}

template <class Row>
Row* First(const QList<Row*>& rows) {
    return rows.isEmpty() ? nullptr : rows.first();
}

}  // namespace

SaveLoadService::SaveLoadService(CultivateService& cultivateService, EventBus& events, FrameLoop& loop)
    : cultivateService(cultivateService), events(events), loop(loop), files(PathConst::SaveFilePath()) {}

SaveLoadService::~SaveLoadService() {
    Finish();
}

bool SaveLoadService::CanContinue() const {
    if (!HasSavedFile() || BG_Player::CountEntities() == 0) return false;
    const BG_Player& run = BG_Player::GetEntity(0);
    const BG_BasicData* data = First(run.f_BasicData());
    const BG_Stage* stage = First(run.f_Stage());
    if (run.f_IsGameover() || !data || !data->f_MainRole() || !stage) return false;
    if (run.f_RemoveSkillConfig().isEmpty() || run.f_EventData().isEmpty()) return false;
    return stage->f_BattleComplete() || BG_EnemyGroup::GetEntity(stage->f_CurStage());
}

void SaveLoadService::Save() {
    if (state != State::Loaded) return;
    Guarded("saving", [&] {
        files.Write(TakeSnapshot());
        hasToTell = true;
        outcome = loop.EveryFrame([this] {
            if (!isInWindow || !files.IsBusy()) Finish();
        });
    });
}

bool SaveLoadService::Finish() {
    const QString error = files.Wait();
    outcome.End();
    if (!std::exchange(hasToTell, false)) return isWritten;
    isWritten = error.isEmpty();
    if (!isWritten) LogError(error);
    if (!isWritten && !hasToldOfFailure) TellPlayer(LanguageRows::SaveFailed);
    hasToldOfFailure = !isWritten;
    return isWritten;
}

void SaveLoadService::SaveForBattle() {
    KeepRun(true);
    Save();
}

void SaveLoadService::BeginDeed(Deed deed) {
    if (state == State::NotLoaded) return;
    if (!HasToKeepRun()) KeepRun(false);
    deeds.insert(deed);
}

void SaveLoadService::KeepRun(bool forBattle) {
    ForgetKeptRun();
    isKeptForBattle = forBattle;
    keptRun = &BG_Player::GetEntity(0);
    for (const Table* table : SavedTables())
        if (IsOfRun(*table)) kept[table] = Snapshot::Block(*table);
}

bool SaveLoadService::HasToKeepRun() const {
    if (!keptRun || keptRun->IsDeleted() || keptRun->f_IsGameover()) return false;
    if (!isKeptForBattle) return !deeds.isEmpty();
    const BG_Stage* stage = First(keptRun->f_Stage());
    return stage && !stage->f_BattleComplete();
}

void SaveLoadService::ForgetKeptRun() {
    kept.clear();
    keptRun = nullptr;
    deeds.clear();
}

QList<QByteArray> SaveLoadService::TakeSnapshot() {
    if (!HasToKeepRun()) ForgetKeptRun();
    QList<QByteArray> blocks;
    for (const Table* table : SavedTables()) {
        const auto before = kept.constFind(table);
        blocks += before != kept.constEnd() ? *before : Snapshot::Block(*table);
    }
    return blocks;
}

bool SaveLoadService::Load() {
    Finish();
    if (state == State::NotLoaded) {
        LoadFirst();
        return true;
    }
    if (!isWritten || state == State::FromNewerVersion || !QFile::exists(files.Main())) {
        // The run as it is lives in memory only. It goes on as a save would have it: from the start of its battle.
        TakeOver(Snapshot::Join(TakeSnapshot()));
        Save();
        return true;
    }
    try {
        TakeOver(BytesOf(files.Main()));
        return true;
    } catch (const SnapshotTooNew& error) {
        TakeOver(Snapshot::Join(TakeSnapshot()));
        StayInMemory(QString::fromUtf8(error.what()));
        return true;
    } catch (const SnapshotDamaged& error) {
        LogError(QStringLiteral("the save file is damaged: %1").arg(QLatin1String(error.what())));
    }
    files.SetAside(files.Main());
    TellPlayer(LanguageRows::SaveDamaged);
    Save();
    return false;
}

void SaveLoadService::LoadFirst() {
    files.RemoveUnfinished();
    const bool isFirstStart = !files.IsAnyThere();
    if (!isFirstStart && StartFrom(files.Main())) return;
    const bool hasCopy = !isFirstStart && StartFrom(files.Copy());
    if (state == State::FromNewerVersion) return;

    // Only now that the copy is in memory, or can't be read either.
    if (QFile::exists(files.Main())) files.SetAside(files.Main());
    if (!hasCopy) {
        if (QFile::exists(files.Copy())) files.SetAside(files.Copy());
        InitSystemData();
        state = State::Loaded;
    }
    if (!isFirstStart) TellPlayer(LanguageRows::SaveDamaged);
    Save();
}

/// False when the file is missing or damaged.
bool SaveLoadService::StartFrom(const QString& path) {
    try {
        const QByteArray bytes = BytesOf(path);
        TakeOver(bytes);
        state = State::Loaded;
        if (path == files.Main()) files.MakeCopy(bytes);
        return true;
    } catch (const SnapshotTooNew& error) {
        InitSystemData();
        StayInMemory(QString::fromUtf8(error.what()));
        return true;
    } catch (const SnapshotDamaged& error) {
        LogError(QStringLiteral("%1 is damaged: %2").arg(path, QLatin1String(error.what())));
        return false;
    }
}

void SaveLoadService::StayInMemory(const QString& error) {
    LogError(QStringLiteral("the save file stays as it is: %1").arg(error));
    state = State::FromNewerVersion;
    TellPlayer(LanguageRows::SaveFromNewerVersion);
}

void SaveLoadService::Apply(const QByteArray& bytes) {
    Snapshot snapshot = Snapshot::Read(GameDatabase(), bytes);
    if (snapshot.Count(BG_SystemData::OwnTable()) == 0) throw SnapshotDamaged(QStringLiteral("it holds no profile"));

    using Meeting = Snapshot::Meeting;
    // These rows come with the content. The profile and what it has one of take the file's values; of the help
    // prompts only whether the player has seen them.
    static const QHash<const Table*, Meeting> shipped = {
        {&BG_SystemData::OwnTable(), {Meeting::ByPlace}},
        {&BG_Statistics::OwnTable(), {Meeting::ByPlace}},
        {&BG_Settings::OwnTable(), {Meeting::ByPlace}},
        {&BG_GameHelpSingleFlag::OwnTable(),
         {Meeting::OneField, BG_GameHelpSingleFlag::OwnTable().Info().Find(u"GameHelpOpenFlag")}},
    };
    snapshot.ReplaceRows(SavedTables(), shipped);
}

void SaveLoadService::TakeOver(const QByteArray& bytes) {
    Apply(bytes);
    ForgetKeptRun();
    cultivateService.Init();
    UnlockDefaultTalents();
    Guarded("after loading", [&] { events.Publish(Events::GameLoadedEvent()); });
}

void SaveLoadService::InitSystemData() {
    cultivateService.Init();
    BG_SystemData& profile = BG_SystemData::GetEntity(0);
    profile.f_name(QStringLiteral("drey"));
    UnlockDefaultTalents();
    profile.f_MedalNum(0);
    profile.f_TeachingEnable(true);
}

void SaveLoadService::UnlockDefaultTalents() {
    BG_Talent::ForEachEntity([this](BG_Talent& talent) {
        if (talent.f_DefaultUnlock()) cultivateService.UnlockTalent(talent);
    });
}

BG_Player& SaveLoadService::LoadStageData(int index) {
    CheckRecord();
    return BG_Player::GetEntity(index);
}

void SaveLoadService::CheckRecord() {
    BG_Player& run = BG_Player::GetEntity(0);
    if (run.f_Random().isEmpty()) {
        BG_Random::NewEntity(run);
        RandomService::InitSeeds();
    } else {
        RandomService::GetSeedsByDatabase();
        // What is stored is the first day's: whoever continues later would meet its goods again, day after day.
        const BG_BasicData* data = First(run.f_BasicData());
        if (data && data->f_Date() > 1) RandomService::UpdataDaySeeds(data->f_Date());
    }

    if (run.f_NewCamp().isEmpty()) {
        const BG_Doctor& doctor = BG_Doctor::GetEntity(0);
        BG_NewCamp& camp = BG_NewCamp::NewEntity(run);
        camp.f_CureCount(doctor.f_CureCount());
        camp.f_RescueCost(doctor.f_RescueCost());
    }

    // Newer content may lack rows that the run refers to.
    if (BG_BasicData* data = First(run.f_BasicData())) {
        if (!data->f_BasicRole() && data->f_MainRole()) data->f_BasicRole(data->f_MainRole()->f_BasicRole());
        if (!data->f_StoreLevel()) data->f_StoreLevel(BG_Store::FindEntity());
        if (!data->f_PubLevel()) data->f_PubLevel(BG_Pub::FindEntity());
    }
    for (BG_Mates* mate : run.f_Mates()) {
        if (!mate->f_Role()) {
            mate->Delete();
            continue;
        }
        const int levels = int(mate->f_Role()->f_RoleGrow().size());
        if (mate->f_Level() > levels) mate->f_Level(levels);
        const auto groups = mate->f_MateActionGroups();
        if (std::any_of(groups.begin(), groups.end(), [](const auto* group) { return !group->f_Actions(); })) {
            for (BG_MateActionGroups* group : groups) group->Delete();
            MakeActionGroups(*mate);
        }
    }
    for (BG_ActiveHolyRelic* relic : run.f_ActiveHolyRelic())
        if (!relic->f_Relic()) relic->Delete();
}

void SaveLoadService::DeleteStageData(int index) {
    if (BG_Player::CountEntities() > 0) BG_Player::GetEntity(index).Delete();
}

void SaveLoadService::TellPlayer(const BGId& message) {
    if (!isTelling) {
        if (!untold.contains(message)) untold += message;
        return;
    }
    if (const BG_Language* text = BG_Language::GetEntity(message))
        events.Publish(Events::AlertEvents{Events::AlertType::Queue, text->LocalizedValue(), {}});
}

void SaveLoadService::TellPlayerFromNowOn() {
    isTelling = true;
    for (const BGId& message : std::exchange(untold, {})) TellPlayer(message);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
