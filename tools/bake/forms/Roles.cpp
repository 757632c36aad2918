#include "tables/Enums.h"
#include "tools/bake/forms/ShortForms.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

/// Several skills are done one after the other: "Howl then Bite".
Written Group(const Written& skills, const Written& weight) {
    std::vector<Written> steps;
    for (const Written& skill : skills.AsList())
        for (const QString& step : skill.Word().split(" then ")) steps.push_back(skill.Says(step));
    Written actions = Written::Map(skills.Where());
    actions.Set("Skills", Written::List(steps, skills.Where()));
    Written group = Written::Map(skills.Where());
    group.Set("Weight", weight);
    group.Set("Actions", actions);
    return group;
}

/// What a mate counts, and when that leads to a combo. The tree does it; the numbers are also shown.
void WriteOutCombo(Written& role, const QString& key, ShortForms& forms) {
    Written combo = role.Take(u"combo");
    if (!combo.IsMap()) return;
    const Written counts = combo.Take(u"counts"), needs = combo.Take(u"needs"), special = combo.Take(u"special");
    if (!counts.IsWord() || !needs.IsWord() || !special.IsWord())
        throw Mistake{combo.Where(), QStringLiteral("a combo has `counts`, `needs` and `special`")};
    const QString tree = QStringLiteral(R"(
        first:
          - all:
            - ComboTriggerCount: {type: SelfCombo, count: %1}
            - ChangeAIAction: {Level: Senior}
          - all:
            - ComboTriggerCount: {type: %2, count: %3}
            - ChangeAIAction: {Level: Junior}
    )")
                             .arg(special.Word(), counts.Word(), needs.Word());
    role.Set("ComboTreeName", forms.AddTree(key + "Combo", YAML::Load(tree.toStdString()), combo.Where()));
    role.Set("ComboCountType", counts);
    role.Set("ComboCount", needs);
    role.Set("ExComboCount", special);
    role.Set("ComboDes", combo.Take(u"text"));
    const Written when = combo.Take(u"when");
    role.Set("ComboCheckTime", when.IsNothing() ? combo.Says(ToText(TimePoints::PlayCard)) : when);
}

}  // namespace

/// An enemy has hit points that grow by difficulty, a mate some for each level.
void WriteOutRole(Written& row, const QString& key, ShortForms& forms) {
    WriteOutCombo(row, key, forms);
    const Written hp = row.Take(u"hp"), acts = row.Take(u"acts"), startsWith = row.Take(u"starts with");
    if (hp.IsNothing()) return;
    const bool isMate = hp.IsList();
    std::vector<Written> levels;
    for (const Written& value : hp.AsList()) {
        Written level = Written::Map(value.Where());
        level.Set("HP", value);
        level.Set("Level", value.Says(QString::number(levels.size() + 1)));
        if (!acts.IsNothing()) level.Set("acts", acts);
        if (!startsWith.IsNothing()) level.Set("InitBuffs", startsWith);
        // A mate may also be lent for a battle: its first three levels then serve for the difficulties.
        if (isMate) level.Set("Difficulty", value.Says(ToText(GameDifficulty(std::min<int>(levels.size(), 2)))));
        levels.push_back(level);
    }
    row.Set("RoleGrow", Written::List(levels, hp.Where()));
}

/// `{Stab: 70, Howl then Bite: 30}` for an enemy, `[Shot, Volley, Rain]` for a mate: normal, combo and special.
void WriteOutRoleGrow(Written& row, const QString&, ShortForms&) {
    const Written acts = row.Take(u"acts");
    if (acts.IsNothing()) return;
    std::vector<Written> groups;
    if (acts.IsMap())
        for (const auto& [skills, weight, place] : acts.Fields()) groups.push_back(Group({skills, place}, weight));
    else
        for (const Written& skills : acts.AsList())
            groups.push_back(Group(skills, acts.Says(groups.empty() ? "100" : "0")));
    row.Set("ActionGroups2", Written::List(groups, acts.Where()));
}

/// All pictures and movements of a role are called after its figure.
void WriteOutBasicRole(Written& row, const QString& key, ShortForms&) {
    const Written own = row.Take(u"figure");
    const QString figure = own.IsWord() ? own.Word() : key;
    const auto set = [&](const char* field, const char* atlas) {
        if (!row.Find(field))
            row.Set(field, row.Says(QStringLiteral("%1.spriteatlas[%2]").arg(QLatin1String(atlas), figure)));
    };
    set("Icon", "RoleIcon");
    set("ModelRes", "Figure");
    set("ImgNormal", "RolePortrait");
    set("ImgHalf", "RoleHalf");
    set("ImgAward", "Figure");
    Written actions = Written::Map(row.Where());
    for (int i = 0; i < int(ActionType::Count); ++i) {
        const QString action = ToText(ActionType(i));
        actions.Set(action, row.Says(QStringLiteral("%1_%2.asset").arg(figure, action.chopped(3))));  // without "Res"
    }
    if (!row.Find("Action")) row.Set("Action", actions);
}

void WriteOutRelic(Written& row, const QString& key, ShortForms& forms) {
    if (const Written does = row.Take(u"does"); !does.IsNothing()) row.Set("TreeName", forms.AddTree(key, does));
}

/// Levels of a talent are numbered by their place.
void WriteOutTalent(Written& row, const QString&, ShortForms&) {
    Written* levels = row.Find("levels");
    if (!levels) return;
    int number = 0;
    for (Written& level : levels->Items()) level.Set("Level", level.Says(QString::number(++number)));
}

}  // namespace Tessaryn::Oathvane::Baking
