#include "tools/bake/rules/Rules.h"

#include <algorithm>

namespace Tessaryn::Oathvane::Baking {

const std::vector<Rule>& AllRules() {
    static const std::vector<Rule> all = [] {
        std::vector<Rule> rules;
        for (const auto* some : {&generalRules, &textRules, &campaignRules, &campRules, &talentRules})
            rules.insert(rules.end(), some->begin(), some->end());
        std::sort(rules.begin(), rules.end(), [](const Rule& a, const Rule& b) { return a.number < b.number; });
        return rules;
    }();
    return all;
}

}  // namespace Tessaryn::Oathvane::Baking
