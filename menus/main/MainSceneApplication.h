#pragma once
#include "shell/ModuleApplication.h"

namespace Tessaryn::Oathvane::Game::Main {

/// The scene of the main menu and of the set-up of a new journey.
class MainSceneApplication : public ModuleApplication {
    Q_OBJECT

public:
    MainSceneApplication();

protected:
    void ApplicationStarted() override;
};

}  // namespace Tessaryn::Oathvane::Game::Main
