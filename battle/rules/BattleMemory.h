#pragma once

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Whatever remembers something of the battle that runs. In the game it ends with its battle's scene. Where thousands
/// of battles follow each other, it stays, forgets the one that is over and begins the next. Who remembers much keeps
/// it in a base of its own, which is forgotten as a whole.
class BattleMemory {
public:
    virtual void Forget() = 0;
    /// Takes what it needs from the run, before there is a stage.
    virtual void Prepare() {}

protected:
    ~BattleMemory() = default;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
