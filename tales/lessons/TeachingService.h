#pragma once
#include <deque>

#include "engine/assets/AddressableAssetPool.h"
#include "run/camp/StoreDataService.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// The lessons of the first days: notes that point at what is to be pressed next, one after the other. A scene
/// registers its steps; the first one shows when the scene's stories are told, the next one when somebody reports that
/// the player did what was asked. All of it only while the profile has its tutorial on.
class TeachingService : public LessonState {
public:
    TeachingService(AddressableAssetPool& pool, UIManager& uiManager, FrameLoop& loop, Tasks& tasks)
        : pool(pool), uiManager(uiManager), loop(loop), tasks(tasks) {}

    /// These steps, by their addresses, in place of those before.
    void TeachingRegister(const QStringList& addresses);
    /// Shows the first step; two seconds later when none has loaded yet.
    void StartTeaching();
    /// The player has done what the step on show asks: on to the next one.
    void Next();
    /// Takes away the step on show. When none is, the next one is left out.
    void HideNowTeaching();
    /// Nothing can be pressed for so long; with 0 until `ClearData`.
    void ShowEventPanel(int milliseconds);
    /// `Next` does nothing until `ReStart`.
    void Pause() { isPause = true; }
    void ReStart() { isPause = false; }
    /// Forgets everything: another run begins.
    void ClearData();

    /// A step is on show.
    bool IsInTeaching() const override { return isInTeaching; }
    /// There are steps, and they haven't run out.
    bool IsHasTeaching() const { return isHasTeaching; }

private:
    struct Step {
        QPointer<Node> object;
        bool isLoading = true;
    };

    bool IsEnabled() const;
    /// The first step, if it has loaded.
    Node* FirstStep();
    void DropSteps();
    /// Loads one more step ahead.
    void Instantiation();
    Task<> Load(QString address, std::shared_ptr<Step> step);
    Task<> StartLater();
    void ShowFirst();
    Node& EventPanel() const { return uiManager.ProjectCanvas->Get(QStringLiteral("EventPanel")); }

    AddressableAssetPool& pool;
    UIManager& uiManager;
    FrameLoop& loop;
    Tasks& tasks;

    QStringList teachingNameList;
    int pointer = 0;  // the next address to load
    std::deque<std::shared_ptr<Step>> teachingList;
    bool isInTeaching = false;
    bool isHasTeaching = false;
    bool isPause = false;
    Subscription panelTimer;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
