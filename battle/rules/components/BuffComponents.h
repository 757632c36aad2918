#pragma once
#include <QVarLengthArray>
#include <utility>
#include <vector>

#include "tables/BG_Buff.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Buffs and their layers. Order matters here: it decides which buff acts first and which is cut off. Each buff has
/// a slot; a new one takes the slot that was freed last, or a new one at the end; every walk goes by slot.
class BuffTable {
public:
    using Entry = std::pair<BG_Buff*, int>;
    using EntryList = QVarLengthArray<Entry, 8>;

    bool Holds(const BG_Buff& buff) const { return Find(buff) != nullptr; }
    /// 0 when it is not held.
    int Layers(const BG_Buff& buff) const;
    bool IsEmpty() const { return slots.size() == free.size(); }
    int Count() const { return static_cast<int>(slots.size() - free.size()); }

    /// Changes the layers in place, or adds the buff.
    void Set(BG_Buff& buff, int layers);
    void Remove(const BG_Buff& buff);

    /// In slot order; a copy, since whatever acts on it changes the table.
    EntryList Entries() const;

    /// Calls `visit(buff, layers)` in slot order. It must not change the table.
    template <class Visit>
    void Each(Visit&& visit) const {
        for (const auto& [buff, layers] : slots)
            if (buff) visit(*buff, layers);
    }

private:
    const int* Find(const BG_Buff& buff) const;

    std::vector<Entry> slots;  // no buff: the slot is free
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
