#pragma once
#include "engine/kernel/Log.h"
#include "tests/run/SmallGame.h"

namespace Tessaryn::Oathvane::Game {

/// Plays with a save file that may hold anything behind a right head and checksum: whatever loads must be safe to read,
/// to continue and to save again.
class SaveFuzzer {
public:
    SaveFuzzer();
    void Try(const QByteArray& tables);
    /// Real files to begin with, without their heads.
    const QList<QByteArray>& Seeds() const { return seeds; }

private:
    LogCatcher quiet{[](const QString&, bool) {}};
    SmallGame game;
    QList<QByteArray> seeds;
};

}  // namespace Tessaryn::Oathvane::Game
