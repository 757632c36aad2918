#pragma once
#include <vector>

#include "tools/bake/forms/SkillLooks.h"

namespace Tessaryn::Oathvane::Baking {

/// Writes out what people say in short, before rows are made of it: what a card "does", how an enemy "acts". Only
/// words that a table has no field for; shorter names for fields stand in Words.cpp.
class ShortForms {
public:
    /// A behaviour tree that stands inside a row.
    struct WrittenTree {
        QString name;  ///< "FerryBell"; the row holds its address
        YAML::Node tree;
        Place place;
    };

    /// `key` is the row's own, with those of the rows that it stands in: "Reedwind/1". Throws a Mistake.
    void WriteOut(const QString& table, const QString& key, Written& row);

    SkillLooks looks;

    std::vector<WrittenTree> TakeTrees() { return std::exchange(trees, {}); }

    /// Moves a tree out of its row; what stays there is its address. A list is done in order, until a question is
    /// answered with no.
    Written AddTree(const QString& name, const Written& tree);
    Written AddTree(const QString& name, const YAML::Node& tree, const Place& place);

private:
    std::vector<WrittenTree> trees;
};

/// "Burn 2" is a buff and a number, "Burn" one layer of it.
std::pair<Written, Written> BuffAnd(const Written& value);

// Each takes a row of one table. `key` as above.
void WriteOutSkill(Written& row, const QString& key, ShortForms& forms);
void WriteOutSkillEffect(Written& row, const QString& key, ShortForms& forms);
void WriteOutBuff(Written& row, const QString& key, ShortForms& forms);
void WriteOutEffect(Written& row, const QString& key, ShortForms& forms);
void WriteOutRole(Written& row, const QString& key, ShortForms& forms);
void WriteOutRoleGrow(Written& row, const QString& key, ShortForms& forms);
void WriteOutBasicRole(Written& row, const QString& key, ShortForms& forms);
void WriteOutRelic(Written& row, const QString& key, ShortForms& forms);
void WriteOutTalent(Written& row, const QString& key, ShortForms& forms);
void WriteOutMap(Written& row, const QString& key, ShortForms& forms);
void WriteOutQuest(Written& row, const QString& key, ShortForms& forms);
void WriteOutStageConfig(Written& row, const QString& key, ShortForms& forms);

}  // namespace Tessaryn::Oathvane::Baking
