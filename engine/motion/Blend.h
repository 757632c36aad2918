#pragma once
#include <QVariant>

namespace Tessaryn {

/// A value between two others: numbers, points and colours (also as text). At 0 and 1 it is exactly theirs.
QVariant Blend(const QVariant& from, const QVariant& to, double share);

}  // namespace Tessaryn
