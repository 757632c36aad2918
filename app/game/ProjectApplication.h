#pragma once
#include "shell/ModuleApplication.h"

namespace Tessaryn::Oathvane::Game::Project {

/// What lives as long as the app: the profile and the run, the services and screens that every scene shares. It shows
/// the logo, and then lets the player in.
class ProjectApplication : public ModuleApplication {
    Q_OBJECT

public:
    ProjectApplication();
    /// After the framework's own application, whose classes it uses.
    int CreationOrder() const override { return -19997; }
    void Bind() override;
    void StopApplication() override;
    /// What the end of the app saves, wherever it may be the end: a run after its fifth day, and what still waits.
    /// Returns when it is in the file.
    static void SaveRun(Scope& scope);

protected:
    void ApplicationStarted() override;

private:
    Subscriptions disposables;
};

}  // namespace Tessaryn::Oathvane::Game::Project
