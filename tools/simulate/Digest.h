#pragma once
#include <QCryptographicHash>
#include <QStringList>

#include "engine/database/Table.h"

namespace Tessaryn::Oathvane::Game {

/// One short text for all that has happened in many battles. It stays the same as long as the rules do: whoever makes
/// them quicker or tidier compares it before and after.
class Digest {
public:
    void Add(const QStringList& lines) { hash.addData(lines.join(u'\n').toUtf8()); }
    /// The run as it is now: its rows, and what its streams will draw next. They have given a number then.
    void AddRun();
    /// All that is ever saved.
    void AddProfile();

    QString Text() const { return QString::fromLatin1(hash.result().left(8).toHex()); }

private:
    void AddRows(const Table& table);

    QCryptographicHash hash{QCryptographicHash::Blake2b_256};
};

}  // namespace Tessaryn::Oathvane::Game
