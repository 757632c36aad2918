#pragma once
#include <QByteArray>
#include <QHash>
#include <QSet>

#include "engine/kernel/EventBus.h"
#include "engine/kernel/FrameLoop.h"
#include "run/profile/CultivateService.h"
#include "run/save/SaveFiles.h"
#include "tables/BG_Player.h"

namespace Tessaryn::Oathvane::Game::Project::Events {

/// The profile and the run are now what the file holds. Rows kept from before show the new values, or are deleted.
struct GameLoadedEvent {};

}  // namespace Tessaryn::Oathvane::Game::Project::Events

namespace Tessaryn::Oathvane::Game::Project::Services {

/// What takes the player several touches, and is in the save file whole or not at all.
enum class Deed {
    Story,     ///< with all that it gives
    Meeting,   ///< by the road, from the answer to the last word
    Newcomer,  ///< who is paid already, but somebody has to make room
};

/// Keeps the profile (`BG_SystemData` row 0) and the run (`BG_Player` row 0), with all that they own, in one file and
/// its copy.
///
/// - A save is whole or not there: a crash or a full disk leaves the files as they were. It never throws.
/// - It is written in the background: whoever must know that it is done calls `Finish`.
/// - Nothing is saved before a file has been read well, or a first profile made.
/// - A file that can't be read is set aside, never deleted, and its copy takes its place.
/// - While a battle runs, the file holds the run as it was when the battle began: see `SaveForBattle`. Elsewhere it is
///   the same with every `Deed`.
class SaveLoadService {
public:
    SaveLoadService(CultivateService& cultivateService, EventBus& events, FrameLoop& loop);
    /// In a window no picture may wait for the disk. Everywhere else the next step does, so that a rehearsal goes the
    /// same way each time.
    static inline bool isInWindow = false;
    ~SaveLoadService();

    bool HasSavedFile() const { return files.IsAnyThere(); }
    /// Whether the main menu offers to continue: there is a run that isn't over and has all that it needs.
    bool CanContinue() const;

    /// Saves everything as it is now. A failure is logged and told to the player.
    void Save();
    /// Returns when all of that is in the files: the app may be ended without a word. False when the last save could
    /// not be written.
    bool Finish();
    /// The save at the start of a battle. Until the battle is committed (`f_BattleComplete`), the run is over or
    /// another one begins, every other save writes the run and the statistics as they are now: half a battle never
    /// reaches the file.
    void SaveForBattle();
    /// The same outside of battles, until the end of that deed and of all that have begun meanwhile. If its scene is
    /// left before, the next load undoes it.
    void BeginDeed(Deed deed);
    void EndDeed(Deed deed) { deeds.remove(deed); }

    /// At the start of the app, and again when the player continues a run. At the start it always ends with a
    /// profile; later it returns false when the file could not be read: the run in memory is as it was, and the menu
    /// stays open. What was never saved is gone then, but for what could not be written: ask `CanContinue` again.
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
    QList<QByteArray> TakeSnapshot();
    void KeepRun(bool forBattle);
    bool HasToKeepRun() const;
    void ForgetKeptRun();
    void LoadFirst();
    bool StartFrom(const QString& path);
    void StayInMemory(const QString& error);
    void TakeOver(const QByteArray& bytes);
    void UnlockDefaultTalents();
    void TellPlayer(const BGId& message);

    CultivateService& cultivateService;
    EventBus& events;
    FrameLoop& loop;
    SaveFiles files;

    enum class State {
        NotLoaded,
        Loaded,
        FromNewerVersion,  ///< the file is left alone: this session is saved nowhere
    } state = State::NotLoaded;
    Subscription outcome;

    // The tables of the run and the statistics as they were when the battle or the first of the deeds began.
    QHash<const Table*, QByteArray> kept;
    const BG_Player* keptRun = nullptr;
    bool isKeptForBattle = false;
    QSet<Deed> deeds;

    bool hasToTell = false;  // how the last save ended
    bool isWritten = true;
    bool hasToldOfFailure = false;
    bool isTelling = false;
    IdList untold;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
