#pragma once
#include <vector>

#include "engine/trees/Tree.h"
#include "tables/schema/SchemaFile.h"
#include "tools/bake/Baker.h"

namespace Tessaryn::Oathvane::Baking {

/// What a check works with, and whom it tells what it finds:
///
///     void BuffsHaveEffects(Findings& wrong) {
///         for (BG_Buff* buff : BG_Buff::FindEntities())
///             if (buff->f_AllEffects().isEmpty()) wrong(*buff, "needs an effect group");
///     }
class Findings {
public:
    Findings(const Origins& rows, const std::vector<std::shared_ptr<const Tree>>& trees, const TalkForms& talks,
             const SchemaFile& schema, QString folder)
        : trees(trees), talks(talks), schema(schema), folder(std::move(folder)), rows(rows) {}

    /// The row, and what is wrong with it: "does nothing", "needs an icon", "must cost 0 or more".
    void operator()(const Row& row, const QString& what) {
        found.append({0, rows.Where(row), rows.Title(row) + QStringLiteral(": ") + what});
    }
    /// What is missing altogether has no row.
    void operator()(const QString& what) { found.append({0, {}, what}); }
    void At(const Place& place, const QString& what) { found.append({0, place, what}); }

    const std::vector<std::shared_ptr<const Tree>>& trees;
    const TalkForms& talks;
    const SchemaFile& schema;
    const QString folder;  ///< of the content

    QList<Problem> found;

private:
    const Origins& rows;
};

/// One rule that the game relies on without testing it. People know it by its number: `bake` puts "C47" behind
/// what it says.
struct Rule {
    int number;
    void (*check)(Findings& wrong);
};

// Each file of this folder holds the rules of one subject. A new rule is a function and a line in its list.
extern const std::vector<Rule> generalRules, textRules, roleRules, skillRules, buffRules, treeRules, campaignRules,
    campRules, talentRules, taleRules;

/// All of them, in the order of their numbers.
const std::vector<Rule>& AllRules();

/// What the rows in the database break. `source` is the game's source folder.
QList<Problem> FindBrokenRules(const Baker& baker, const SchemaFile& schema, const QString& source);

}  // namespace Tessaryn::Oathvane::Baking
