#pragma once
#include "engine/database/Database.h"

namespace Tessaryn {

/// A row or one of its fields, as people name them in rehearsals: `BG_BasicData[0].f_Money`,
/// `BG_Skill[Frostblade].f_costs`, `BG_Player[0]`. A row is named by its place, its key, its name or its id.
struct FieldPath {
    Table& table;
    Row& row;
    const FieldInfo* field;  ///< nothing: the whole row

    /// A fault that says what is missing.
    static FieldPath Find(Database& database, const QString& path);

    /// The value as `TextOf` writes it, a text without its quotes; of a whole row all that is set.
    QString Text() const;
    /// Takes values as `Text` gives them: `500`, `true`, `Easy`, `Wulfric`, `[Hew, Ward]`, `(1, 3)`, `nothing`.
    void Set(const QString& value) const;
};

}  // namespace Tessaryn
