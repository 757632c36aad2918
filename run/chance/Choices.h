#pragma once
#include <algorithm>

#include "run/chance/RandomService.h"

/// How days and rewards choose from the lists of the content.
namespace Tessaryn::Oathvane::Game::Project::Services {

/// Whether a record meets a condition: it holds all that is listed, or without `IsAnd` at least one. A condition that
/// lists nothing always holds.
template <class Row>
bool ContainsItem(const QList<Row*>& source, const QList<Row*>& dest, bool IsAnd) {
    if (dest.isEmpty()) return true;
    const auto isThere = [&](Row* row) { return source.contains(row); };
    return IsAnd ? std::all_of(dest.begin(), dest.end(), isThere) : std::any_of(dest.begin(), dest.end(), isThere);
}

/// Brings `num` drawn items to the front of a list.
template <class Item>
void Shuffle(RandomType stream, QList<Item>& list, int num) {
    const int count = int(list.size());
    for (int i = 0; i < num; ++i) {
        const int j = Battlefield::Services::RandomService::GetRandomByType(stream, i, count);
        if (j < count && j != i) list.swapItemsAt(i, j);
    }
}

/// The place of one entry, drawn by its weight; -1 when nothing in the list has any.
template <class Entry, class Weight>
int DrawByWeight(RandomType stream, const QList<Entry>& entries, Weight&& weightOf) {
    int all = 0;
    for (const Entry& entry : entries) all += weightOf(entry);
    int rest = Battlefield::Services::RandomService::GetRandomByType(stream, 0, all);
    for (int i = 0; i < entries.size(); ++i) {
        const int weight = weightOf(entries[i]);
        if (rest < weight) return i;
        rest -= weight;
    }
    return -1;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
