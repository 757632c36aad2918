#pragma once
#include <QHash>
#include <QList>

#include "engine/database/Row.h"
#include "tools/bake/Written.h"

namespace Tessaryn::Oathvane::Baking {

/// One thing that is wrong with the content, told so that its writer can mend it.
struct Problem {
    int rule = 0;  ///< the number of the rule that it breaks ("C12"); 0 for what can't even be read
    Place place;
    QString what;

    /// "buffs.yaml:12: Buff Burn: needs an effect group (C47)"
    QString Text() const;
};

/// Thrown where reading a row can't go on.
struct Mistake {
    Place place;
    QString what;
    int rule = 0;
};

/// Where each row was written and what people call it.
class Origins {
public:
    void Add(const Row& row, QString title, Place place) { origins[&row] = {std::move(title), std::move(place)}; }
    /// "Skill Hew"; for a row inside another "Skill Hew, does 2".
    QString Title(const Row& row) const;
    Place Where(const Row& row) const { return origins.value(&row).place; }

private:
    struct Origin {
        QString title;
        Place place;
    };
    QHash<const Row*, Origin> origins;
};

}  // namespace Tessaryn::Oathvane::Baking
