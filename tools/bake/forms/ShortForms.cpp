#include "tools/bake/forms/ShortForms.h"

#include <QHash>

namespace Tessaryn::Oathvane::Baking {

void ShortForms::WriteOut(const QString& table, const QString& key, Written& row) {
    using Form = void (*)(Written & row, const QString& key, ShortForms& forms);
    static const QHash<QString, Form> forms = {
        {"Skill", WriteOutSkill},         {"SkillEffectGroup", WriteOutSkillEffect},
        {"Buff", WriteOutBuff},           {"Effect", WriteOutEffect},
        {"Role", WriteOutRole},           {"RoleGrow", WriteOutRoleGrow},
        {"BasicRole", WriteOutBasicRole}, {"HolyRelic", WriteOutRelic},
        {"Talent", WriteOutTalent},       {"Map", WriteOutMap},
        {"Quest", WriteOutQuest},         {"StageConfig", WriteOutStageConfig},
    };
    if (const Form form = forms.value(table)) form(row, key, *this);
}

Written ShortForms::AddTree(const QString& name, const Written& tree) {
    if (!tree.IsList()) return AddTree(name, tree.Node(), tree.Where());
    YAML::Node all;
    all["all"] = tree.Node();
    return AddTree(name, all, tree.Where());
}

Written ShortForms::AddTree(const QString& name, const YAML::Node& tree, const Place& place) {
    for (const WrittenTree& other : trees)
        if (other.name == name)
            throw Mistake{place, QStringLiteral("%1 has a tree already, at %2: another key gives it a name of its own")
                                     .arg(name, other.place.Text())};
    trees.push_back({name, tree, place});
    return {name + QStringLiteral(".asset"), place};
}

}  // namespace Tessaryn::Oathvane::Baking
