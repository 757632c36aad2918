#pragma once
#include <QByteArray>
#include <QHash>

#include "engine/kernel/EventBus.h"
#include "engine/kernel/FrameLoop.h"
#include "run/services/CultivateService.h"
#include "tables/BG_Player.h"

namespace Tessaryn::Oathvane::Game::Project::Events {

/// The profile and the run are now what the file holds. Rows kept from before show the new values, or are deleted.
struct GameLoadedEvent {};

}  // namespace Tessaryn::Oathvane::Game::Project::Events

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Keeps the profile (`BG_SystemData` row 0) and the run (`BG_Player` row 0), with all that they own, in one file.
///
/// - A save is whole or not there: a crash or a full disk leaves the file as it was. It never throws.
/// - Nothing is saved before a file has been read well, or a first profile made.
/// - A file that can't be read is set aside, never deleted; the copy that every start makes takes its place.
/// - While a battle runs, the file holds the run as it was when the battle began: see `SaveForBattle`.
class SaveLoadService {
public:
    SaveLoadService(CultivateService& cultivateService, EventBus& events, FrameLoop& loop);
    ~SaveLoadService();

    bool HasSavedFile() const;
    /// Whether the main menu offers to continue: there is a run that isn't over and has all that it needs.
    bool CanContinue() const;

    /// Writes everything; true when the file now holds it. A failure is logged and told to the player.
    bool Save();
    /// Saves within 0.3 s, for what changes many times a second, like a slider.
    void SaveSoon();
    /// Writes at once what `SaveSoon` still holds back: the app may be ended before its 0.3 s are over.
    void SaveWhatWaits();
    /// The save at the start of a battle. Until the battle is committed (`f_BattleComplete`), the run is over or
    /// another one begins, every other save writes the run and the statistics as they are now: half a battle never
    /// reaches the file.
    bool SaveForBattle();

    /// At the start of the app, and again when the player continues a run. At the start it always ends with a
    /// profile; later it returns false when the file could not be read: the run in memory is as it was, and the menu
    /// stays open. What was never saved is gone then: ask `CanContinue` again.
    bool Load();
    void InitSystemData();

    /// The run, repaired where an older file or newer content left gaps.
    BG_Player& LoadStageData(int index);
    void CheckRecord();
    void DeleteStageData(int index);

    /// Makes the profile and the run what the bytes of a save file hold. Throws `SnapshotDamaged` or `SnapshotTooNew`,
    /// and has then changed nothing.
    static void Apply(const QByteArray& bytes);

    /// What the player must know about the file waits until the login screen is there to be read, without the loading
    /// screen over it.
    void TellPlayerFromNowOn();

private:
    QByteArray TakeSnapshot();
    bool IsBattlePending() const;
    void ReadFile(const QString& path);
    void TakeOver(const QByteArray& bytes);
    bool StartFromCopy();
    void StartAnew();
    void UnlockDefaultTalents();
    void TellPlayer(const BGId& message);

    CultivateService& cultivateService;
    EventBus& events;
    FrameLoop& loop;

    enum class State {
        NotLoaded,
        Loaded,
        FromNewerVersion,  ///< the file is left alone: this session is saved nowhere
    } state = State::NotLoaded;
    Subscription saveSoon;
    bool hasToSaveSoon = false;

    // The tables of the run and the statistics as they were when the battle began.
    QHash<const Table*, QByteArray> atBattleStart;
    const BG_Player* runInBattle = nullptr;

    bool hasToldOfFailure = false;
    bool isTelling = false;
    IdList untold;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
