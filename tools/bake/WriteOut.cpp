#include "tools/bake/Words.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

/// Levels of a talent are numbered by their place.
void WriteOutTalent(Written& talent) {
    Written* levels = talent.Find("levels");
    if (!levels) return;
    int number = 0;
    for (Written& level : levels->Items()) level.Set("Level", level.Says(QString::number(++number)));
}

}  // namespace

void WriteOut(const QString& table, const QString&, Written& row) {
    if (table == u"Talent") WriteOutTalent(row);
}

}  // namespace Tessaryn::Oathvane::Baking
