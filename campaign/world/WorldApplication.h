#pragma once
#include "shell/ModuleApplication.h"

namespace Tessaryn::Oathvane::Game::World {

/// The scene between battles: the map of the borderland, and the camp.
class WorldApplication : public ModuleApplication {
    Q_OBJECT

public:
    WorldApplication();
    void Resolve() override;

protected:
    void ApplicationStarted() override;
};

}  // namespace Tessaryn::Oathvane::Game::World
