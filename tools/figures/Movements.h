#pragma once
#include <QCborMap>

namespace Tessaryn {

/// What a figure can do. Each of its clips is called after one.
extern const QStringList figureActions;

/// The styles of movement in a folder, as people write them. Throws for what is written wrongly, with file and line.
QCborMap ReadStyles(const QString& folder);

}  // namespace Tessaryn
