#pragma once
#include <QString>
#include <vector>

#include "tools/bake/Written.h"

namespace Tessaryn::Oathvane::Baking {

/// How people write the rows of one table, where that differs from the table's own fields.
struct TableWords {
    const char* table;

    struct Word {
        const char* word;
        const char* field;
    };
    /// Short words for fields: `cost` for "costs".
    std::vector<Word> words = {};
    struct Usual {
        const char* field;
        const char* value;
    };
    /// What a row holds unless it says otherwise, as it would be written.
    std::vector<Usual> usually = {};

    /// Rows inside another that can be written as pairs: `{White: 60, Green: 30}` is a row for each, with the first
    /// in `pairKey` and the second in `pairValue`.
    const char* pairKey = nullptr;
    const char* pairValue = nullptr;

    /// A row that leaves this field out stands for every difficulty.
    const char* difficulty = nullptr;
    /// A row whose numbers grow by difficulty is made for every difficulty, and found by rows of that difficulty.
    bool canGrow = false;
};

/// Empty words for a table that is written as it is.
const TableWords& WordsOf(const QString& table);

/// The atlas in which a word like `pointy-sword` is found for this field; nothing when a whole address is expected.
QString AtlasOf(const QString& table, const QString& field);

}  // namespace Tessaryn::Oathvane::Baking
