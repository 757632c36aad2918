#pragma once
#include <QTemporaryDir>

#include "engine/kernel/FrameLoop.h"
#include "run/save/SaveLoadService.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Stage.h"
#include "tables/GameDatabase.h"

namespace Tessaryn::Oathvane::Game {

/// The least content with which a profile and a run can live, a folder for the save file, and the app's services as
/// they are after a start.
class SmallGame {
public:
    SmallGame();
    /// The folder goes last: something may still be written there.
    ~SmallGame() { saves.reset(); }

    /// Ends the app and starts it again on the same folder. Newer content has other ids for the profile's own rows, a
    /// new help prompt, and lacks an old one, the card "Ward", the relic "Tooth" and the role "Hound".
    void Restart(bool withNewerContent = false);
    /// A run as a new game begins it.
    BG_Player& NewRun();

    QString Folder() const { return folder.path(); }
    QString SaveFile() const { return folder.filePath("Save.dat"); }

    BG_Role* hero = nullptr;
    BG_Role* mate = nullptr;  ///< none with newer content
    std::unique_ptr<Project::Services::CultivateService> talents;
    std::unique_ptr<Project::Services::SaveLoadService> saves;
    EventBus events;
    FrameLoop loop;
    QStringList toasts;  ///< shown so far

private:
    void MakeContent(bool isNewer);

    EmptyDatabase empty;
    QTemporaryDir folder;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game
