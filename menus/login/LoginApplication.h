#pragma once
#include "shell/ModuleApplication.h"

namespace Tessaryn::Oathvane::Game::Login {

/// The first scene that the player can touch: behind the logo, and after every log-out.
class LoginApplication : public ModuleApplication {
    Q_OBJECT

public:
    LoginApplication();

protected:
    void ApplicationStarted() override;
};

}  // namespace Tessaryn::Oathvane::Game::Login
