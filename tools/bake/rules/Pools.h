#pragma once
#include <QList>
#include <algorithm>

#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Baking {

/// How many in a pool can come up at all: they `count`, and are of a quality that is drawn by these weights.
template <class Thing, class Weight, class Counts>
int CountDrawn(const QList<Thing*>& pool, const QList<Weight*>& weights,
               Project::Database::NpcQuality (Thing::*quality)() const, Counts&& counts) {
    return std::count_if(pool.begin(), pool.end(), [&](Thing* thing) {
        return counts(*thing) && std::any_of(weights.begin(), weights.end(), [&](const Weight* weight) {
                   return weight->f_Weight() > 0 && weight->f_Quality() == (thing->*quality)();
               });
    });
}

}  // namespace Tessaryn::Oathvane::Baking
