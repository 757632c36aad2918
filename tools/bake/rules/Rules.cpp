#include "tools/bake/rules/Rules.h"

#include <algorithm>

namespace Tessaryn::Oathvane::Baking {

const std::vector<Rule>& AllRules() {
    static const std::vector<Rule> all = [] {
        std::vector<Rule> rules;
        for (const auto* some : {&generalRules, &textRules, &roleRules, &skillRules, &buffRules, &treeRules,
                                 &campaignRules, &campRules, &talentRules, &taleRules})
            rules.insert(rules.end(), some->begin(), some->end());
        std::sort(rules.begin(), rules.end(), [](const Rule& a, const Rule& b) { return a.number < b.number; });
        return rules;
    }();
    return all;
}

QList<Problem> FindBrokenRules(const Baker& baker, const SchemaFile& schema, const QString& source) {
    Findings findings(baker.Book().Rows(), baker.Trees(), baker.Talks(), schema, source + QStringLiteral("/content"));
    for (const Rule& rule : AllRules()) {
        const qsizetype before = findings.found.size();
        rule.check(findings);
        for (qsizetype i = before; i < findings.found.size(); ++i) findings.found[i].rule = rule.number;
    }
    return findings.found;
}

}  // namespace Tessaryn::Oathvane::Baking
