#pragma once
#include "shell/ModuleApplication.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Brings a battle to life with its scene. The stage and its roles are there as soon as its systems have started; the
/// first round waits for the stories.
class BattleApplication : public ModuleApplication {
    Q_OBJECT

public:
    BattleApplication();
    void Bind() override;
    void StopApplication() override;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
