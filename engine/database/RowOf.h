#pragma once
#include <algorithm>
#include <concepts>
#include <type_traits>

#include "engine/database/Database.h"

namespace Tessaryn {

/// What every row class can do. `Class` is the class itself, as in `class BG_Skill : public RowOf<BG_Skill>`.
///
///     BG_Skill* skill = BG_Skill::GetEntity(id);
///     auto cheap = BG_Skill::FindEntities([](const BG_Skill& s) { return s.f_costs() == 0; });
///     BG_Mates& mate = BG_Mates::NewEntity();
///     mate.f_Player(&player);       // joins the player's f_Mates()
///     mate.Delete();
///
/// All finders give the first match in table order. A filter may call any finder.
template <class Class>
class RowOf : public Row {
public:
    static int CountEntities() { return Class::OwnTable().Count(); }

    /// A fault when there is no such row.
    static Class& GetEntity(int index) { return As(Class::OwnTable().At(index)); }
    /// Nothing when no row has that id.
    static Class* GetEntity(const BGId& id) { return As(Class::OwnTable().Find(id)); }
    /// Nothing when no row has that name.
    static Class* GetEntityByName(const QString& name) { return As(Class::OwnTable().FindByName(name)); }

    /// The first row; nothing in an empty table.
    static Class* FindEntity() { return CountEntities() > 0 ? &GetEntity(0) : nullptr; }
    template <std::predicate<Class&> Filter>
    static Class* FindEntity(Filter&& filter) {
        const Table& table = Class::OwnTable();
        for (int i = 0; i < table.Count(); ++i)
            if (Class& row = As(table.At(i)); filter(row)) return &row;
        return nullptr;
    }

    static QList<Class*> FindEntities() {
        return FindEntities([](Class&) { return true; });
    }
    template <std::predicate<Class&> Filter>
    static QList<Class*> FindEntities(Filter&& filter) {
        QList<Class*> found;
        FindEntities(filter, found);
        return found;
    }
    /// Appends to the list that is given.
    template <std::predicate<Class&> Filter>
    static QList<Class*>& FindEntities(Filter&& filter, QList<Class*>& found) {
        const Table& table = Class::OwnTable();
        for (int i = 0; i < table.Count(); ++i)
            if (Class& row = As(table.At(i)); filter(row)) found.append(&row);
        return found;
    }
    /// `isBefore(a, b)` sorts what was found; equal rows stay in table order.
    template <std::predicate<Class&> Filter, std::predicate<Class&, Class&> Before>
    static QList<Class*> FindEntities(Filter&& filter, Before&& isBefore) {
        QList<Class*> found;
        FindEntities(filter, found, isBefore);
        return found;
    }
    template <std::predicate<Class&> Filter, std::predicate<Class&, Class&> Before>
    static QList<Class*>& FindEntities(Filter&& filter, QList<Class*>& found, Before&& isBefore) {
        const qsizetype before = found.size();
        FindEntities(filter, found);
        std::stable_sort(found.begin() + before, found.end(), [&](Class* a, Class* b) { return isBefore(*a, *b); });
        return found;
    }
    /// Of all rows, or of those that a filter lets through, in the order of `isBefore` if there is one. The action may
    /// create and delete rows.
    template <std::invocable<Class&> Action, class... Which>
    static void ForEachEntity(Action&& action, const Which&... which) {
        for (Class* row : FindEntities(which...))
            if (!row->IsDeleted()) action(*row);
    }

    /// A new row at the end of the table: all its fields are 0, false, empty or nothing.
    static Class& NewEntity() { return As(Class::OwnTable().Create()); }
    static Class& NewEntity(const BGId& id) { return As(Class::OwnTable().Create(id)); }
    /// A new row that already belongs to its owner; its id may be given as well.
    template <class Owner, class Nested = Class, std::same_as<BGId>... Id>
    requires std::same_as<Owner, typename Nested::OwnerClass>
    static Class& NewEntity(Owner& owner, const Id&... id) {
        Class& row = NewEntity(id...);
        Class::OwnTable().SetOwner(row, &owner);
        return row;
    }

    /// The place in the table. It changes when an earlier row is deleted, so don't keep it to find the row by.
    int Index() const { return Class::OwnTable().IndexOf(*this); }
    /// Deletes the row and all that it owns.
    void Delete() { Class::OwnTable().Delete(*this); }

protected:
    RowOf() = default;
    ~RowOf() = default;

private:
    static Class& As(Row& row) { return static_cast<Class&>(row); }
    static Class* As(Row* row) { return static_cast<Class*>(row); }
};

/// "BG_Role Wulfric", for event lines and logs.
template <class Class>
requires std::is_base_of_v<RowOf<Class>, Class> QString ToText(const Class& row) {
    return QStringLiteral("BG_") + QLatin1String(Class::OwnTable().Info().name) + QLatin1Char(' ') +
           (row.Name().isEmpty() ? row.Id().Text() : row.Name());
}

}  // namespace Tessaryn
