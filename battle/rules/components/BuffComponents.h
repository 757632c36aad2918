#pragma once
#include <QVarLengthArray>
#include <bitset>
#include <utility>
#include <vector>

#include "tables/BG_Buff.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Some of the time points.
using Moments = std::bitset<static_cast<std::size_t>(TimePoints::Null) + 1>;

/// Buffs and their layers. Order matters here: it decides which buff acts first and which is cut off. Each buff has
/// a slot; a new one takes the slot that was freed last, or a new one at the end; every walk goes by slot.
class BuffTable {
public:
    using Entry = std::pair<BG_Buff*, int>;
    using EntryList = QVarLengthArray<Entry, 8>;

    bool Holds(const BG_Buff& buff) const { return PlaceOf(buff) < slots.size(); }
    /// 0 when it is not held.
    int Layers(const BG_Buff& buff) const;
    bool IsEmpty() const { return slots.size() == free.size(); }
    int Count() const { return static_cast<int>(slots.size() - free.size()); }

    /// Changes the layers in place, or adds the buff.
    void Set(BG_Buff& buff, int layers);
    void Remove(const BG_Buff& buff);

    /// Whether any of them does something or wears off at this moment. Most moments pass by most buffs.
    bool ReactsTo(TimePoints timePoint) const {
        for (const Slot& slot : slots)
            if (slot.ReactsTo(timePoint)) return true;
        return false;
    }

    /// In slot order; a copy, since whatever acts on it changes the table.
    EntryList Entries() const;

    /// Calls `visit(buff, layers)` in slot order. It must not change the table.
    template <class Visit>
    void Each(Visit&& visit) const {
        for (const Slot& slot : slots)
            if (slot.buff) visit(*slot.buff, slot.layers);
    }

    /// The same, only of those that do something or wear off at this moment.
    template <class Visit>
    void EachAt(TimePoints timePoint, Visit&& visit) const {
        for (const Slot& slot : slots)
            if (slot.ReactsTo(timePoint)) visit(*slot.buff, slot.layers);
    }

private:
    struct Slot {
        BG_Buff* buff = nullptr;  ///< none: the slot is free
        int layers = 0;
        Moments moments{};  ///< when it acts or wears off

        bool ReactsTo(TimePoints timePoint) const { return moments[static_cast<std::size_t>(timePoint)]; }
    };
    /// One behind the last slot when it is not held.
    std::size_t PlaceOf(const BG_Buff& buff) const;

    std::vector<Slot> slots;
    std::vector<std::size_t> free;
};

/// A role that has or had a buff.
struct BuffComponent {
    BuffTable AllBuffs;
};

/// A wish to add buffs. Putting it on a role has it granted before the call returns.
struct AddBuffComponent {
    BuffTable Buffs;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
