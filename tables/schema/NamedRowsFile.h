#pragma once
#include <QList>
#include <QString>

#include "engine/database/BGId.h"

namespace Tessaryn::Oathvane {

/// A row that the game's code names, as content/named-rows.yaml lists it.
struct RowName {
    QString table;     ///< without "BG_"
    QString constant;  ///< in tables/NamedRows.h
    QString key;       ///< of the row in the content
    BGId id = {};
    bool isPinned = false;  ///< the id was given out once; it isn't made from the key
    int line = 0;
};

/// A fault that names the line when the file can't be understood.
QList<RowName> ReadNamedRows(const QString& file);

}  // namespace Tessaryn::Oathvane
