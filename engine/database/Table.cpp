#include "engine/database/Table.h"

#include <cstring>

#include "engine/database/Database.h"
#include "engine/database/FieldAccess.h"
#include "engine/kernel/Log.h"

namespace Tessaryn {
void RefuseNothing() {
    throw Fault(QStringLiteral("this list or table is missing"));
}

void RefuseRelatedNothing(const char* what) {
    throw Fault(QStringLiteral("Can not %1 a related entity, cause value is null").arg(QLatin1String(what)));
}

void Row::RefuseChange() const {
    throw Fault(QStringLiteral("the row %1 is deleted").arg(id.Text()));
}

Table::Table(Database& database, int number, const TableInfo& info) : database(database), number(number), info(info) {}

Table::~Table() {
    Empty();
}

void Table::RefuseIndex(int index) const {
    throw Fault(QStringLiteral("BG_%1 has no row %2, it has %3").arg(QLatin1String(info.name)).arg(index).arg(Count()));
}

bool Table::IsPartOf(const Table& top) const {
    return this == &top || (info.owner >= 0 && database[info.owner].IsPartOf(top));
}

Row* Table::Known(const BGId& id) const {
    for (Row* row : notIndexed) this->index.insert(row->id, row);
    notIndexed.clear();
    return index.value(id);
}

Row* Table::Find(const BGId& id) const {
    Row* row = Known(id);
    return row && !row->IsDeleted() ? row : nullptr;
}

Row* Table::FindByName(const QString& name) const {
    if (name.isEmpty()) return nullptr;
    for (Row* row : rows)
        if (row->name == name) return row;
    return nullptr;
}

int Table::IndexOf(const Row& row) const {
    if (row.IsDeleted()) return -1;
    const auto found = std::lower_bound(rows.begin(), rows.end(), row.order,
                                        [](const Row* one, std::uint64_t order) { return one->order < order; });
    return static_cast<int>(found - rows.begin());
}

Row* Table::Make(const BGId& id) {
    if (free.empty()) {
        const std::size_t count = std::clamp<std::size_t>(rows.size(), 8, 1024);
        blocks.push_back(std::make_unique_for_overwrite<std::byte[]>(count * info.rowSize));
        for (std::size_t i = count; i-- > 0;) free.push_back(reinterpret_cast<Row*>(&blocks.back()[i * info.rowSize]));
    }
    Row* row = info.construct(free.back());
    free.pop_back();
    row->id = id;
    notIndexed.push_back(row);
    return row;
}

void Table::Append(Row& row) {
    row.order = ++lastOrder;
    rows.push_back(&row);
}

Row& Table::Create() {
    Row* row = Make(BGId::New());
    Append(*row);
    return *row;
}

Row& Table::Create(const BGId& id) {
    Row* row = Known(id);
    if (row && !row->IsDeleted())
        throw Fault(QStringLiteral("BG_%1 already has a row %2").arg(QLatin1String(info.name), id.Text()));
    if (row) {
        std::erase(deleted, row);
        Renew(*row);
    } else
        row = Make(id);
    Append(*row);
    return *row;
}

namespace {

void LeaveOwner(const Table& table, const Row& row) {
    Row* owner = table.Owner(row);
    if (!owner) return;
    const FieldInfo& place = *table.Info().placeInOwner;
    void* siblings = &ValueIn<std::byte>(*owner, place);
    for (int i = place.rows->count(siblings); i-- > 0;)
        if (place.rows->at(siblings, i) == &row) return place.rows->remove(siblings, i);
}

}  // namespace

void Table::Delete(Row& row) {
    if (row.IsDeleted()) return;
    LeaveOwner(*this, row);
    MarkDeleted(row);
}

void Table::MarkDeleted(Row& row) {
    rows.erase(rows.begin() + IndexOf(row));
    row.order = 0;
    deleted.push_back(&row);
    if (!info.isSaved) contentRowsAreMissing = true;
    DeleteOwned(row);
}

void Table::DeleteOwned(Row& row) {
    for (const FieldInfo& field : info.fields) {
        if (field.kind != FieldKind::NestedRows) continue;
        void* owned = &ValueIn<std::byte>(row, field);
        Table& table = database[field.table];
        for (int i = field.rows->count(owned); i-- > 0;) table.MarkDeleted(*field.rows->at(owned, i));
        field.rows->assign(owned, nullptr, 0);
    }
}

Row* Table::Owner(const Row& row) const {
    return info.ownerLink ? Present(RelatedIn(row, *info.ownerLink)) : nullptr;
}

void Table::SetOwner(Row& row, Row* owner) {
    row.MustExist();
    if (RelatedIn(row, *info.ownerLink) == owner) return;
    if (owner) owner->MustExist();
    LeaveOwner(*this, row);
    SetRelated(row, *info.ownerLink, owner);
    if (!owner) return;
    // Nested rows stand in the order of their table, whenever they joined.
    const RowListAccess& list = *info.placeInOwner->rows;
    void* siblings = &ValueIn<std::byte>(*owner, *info.placeInOwner);
    int place = list.count(siblings);
    while (place > 0 && list.at(siblings, place - 1)->order > row.order) --place;
    list.insert(siblings, place, &row);
}

Row& Table::Referred(const BGId& id) {
    if (Row* row = Known(id)) return *row;
    if (!info.isSaved) contentRowsAreMissing = true;
    return *Make(id);
}

bool Table::IsRooted(const Row& row) const {
    if (!info.ownerLink) return true;
    const Row* owner = Owner(row);
    return owner && database[info.owner].IsRooted(*owner);
}

std::vector<Row*> Table::Replace(const std::vector<BGId>& ids) {
    const std::vector<Row*> before = std::exchange(rows, {});
    for (Row* row : before) row->order = 0;
    rows.reserve(ids.size());
    for (const BGId& id : ids) {
        Row* row = Known(id);
        if (row)
            Renew(*row);
        else
            row = Make(id);
        Append(*row);
    }
    std::erase_if(deleted, [](const Row* row) { return !row->IsDeleted(); });
    for (Row* row : before)
        if (row->IsDeleted()) deleted.push_back(row);
    return rows;
}

bool Table::JoinOwner(Row& row) {
    Row* owner = Owner(row);
    if (!owner) return false;
    void* siblings = &ValueIn<std::byte>(*owner, *info.placeInOwner);
    const RowListAccess& list = *info.placeInOwner->rows;
    list.insert(siblings, list.count(siblings), &row);
    return true;
}

void Table::ForgetOwned(Row& row) {
    for (const FieldInfo& field : info.fields)
        if (field.kind == FieldKind::NestedRows) SetRows(row, field, {});
}

void Table::Renew(Row& row) {
    const BGId id = row.id;
    info.destroy(&row);
    info.construct(&row)->id = id;
}

void Table::Empty() {
    Known({});
    for (Row* row : std::as_const(index)) info.destroy(row);
    index.clear();
    rows.clear();
    deleted.clear();
    free.clear();
    blocks.clear();
    lastOrder = 0;
}

void Table::ForgetDeleted() {
    if (deleted.empty()) return;
    index.clear();
    notIndexed = rows;
    for (Row* row : deleted) {
        info.destroy(row);
        free.push_back(row);
    }
    deleted.clear();
}

}  // namespace Tessaryn
