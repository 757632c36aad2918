#include "cards/roles/MateTexts.h"

#include "tables/BG_ActionTemplate.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_MateActionGroups.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_Role.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_SkillLocalization.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {

/// What goes on counting while the mate waits for its turn is of no use.
int CountOf(const BG_Mates& mate, ComboType type, int needed) {
    for (const BG_ComboCount* count : mate.f_ComboCount())
        if (count->f_ComboType() == type) return std::min(count->f_TotalCount(), needed);
    return 0;
}

QString ComboText(const BG_Role& role, int made) {
    // The blanks part the numbers from the words around them.
    if (!role.f_ComboDes()) return {};
    return FormatText(role.f_ComboDes()->LocalizedValue(), u' ' + QString::number(made),
                      QString::number(role.f_ComboCount()) + u' ');
}

template <class Groups>
QList<BG_Skill*> FirstSkills(const Groups& groups) {
    QList<BG_Skill*> skills;
    for (const auto* group : groups)
        if (group->f_Actions() && !group->f_Actions()->f_Skills().isEmpty())
            skills += group->f_Actions()->f_Skills().first();
    return skills;
}

}  // namespace

QString ComboText(const BG_Mates& mate) {
    const BG_Role& role = *mate.f_Role();
    return ComboText(role, CountOf(mate, role.f_ComboCountType(), role.f_ComboCount()));
}

QString ComboText(const BG_Role& role) {
    return ComboText(role, 0);
}

QString SpecialText(const BG_Mates& mate) {
    const int needed = mate.f_Role()->f_ExComboCount();
    return FormatText(LanguageRows::ExComboCount->LocalizedValue(), CountOf(mate, ComboType::SelfCombo, needed),
                      needed);
}

QString SpecialText(const BG_Role& role) {
    return FormatText(LanguageRows::ExComboNeed->LocalizedValue(), role.f_ExComboCount());
}

QList<BG_Skill*> SkillsOf(const BG_Mates& mate) {
    return FirstSkills(mate.f_MateActionGroups());
}

QList<BG_Skill*> SkillsOf(const BG_Role& role) {
    const auto growth = role.f_RoleGrow();
    return growth.isEmpty() ? QList<BG_Skill*>() : FirstSkills(growth.first()->f_ActionGroups2());
}

QList<BG_Skill*> AllSkillsOf(const BG_RoleGrow* growth) {
    QList<BG_Skill*> all;
    for (const BG_RealActionGroups* group : growth ? growth->f_ActionGroups2() : QList<BG_RealActionGroups*>())
        for (BG_Skill* skill : group->f_Actions() ? group->f_Actions()->f_Skills() : QList<BG_Skill*>())
            if (!all.contains(skill)) all += skill;
    return all;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
