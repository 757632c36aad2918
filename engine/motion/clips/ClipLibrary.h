#pragma once
#include <QHash>

#include "engine/motion/clips/Clip.h"

namespace Tessaryn {

/// All moving pictures of the game by address: "Minotaur_SAttack.asset", "Slash.asset", and "SpaceAni.asset", the clock
/// that shows nothing. They are a few kilobytes, read once; their sprites come when somebody plays them.
class ClipLibrary {
public:
    /// Reads the file that the build has written; a Fault when it can't be read.
    explicit ClipLibrary(const QString& file);

    QStringList Addresses() const { return clips.keys(); }
    /// None when there is no such clip.
    ClipRef Find(const QString& address) const { return clips.value(address); }

private:
    QHash<QString, ClipRef> clips;
};

}  // namespace Tessaryn
