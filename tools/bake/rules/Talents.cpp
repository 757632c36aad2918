#include <QSet>

#include "tables/BG_Buff.h"
#include "tables/BG_GameHelp.h"
#include "tables/BG_GameHelpSingleFlag.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_NextTitle.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"
#include "tables/BG_SkillReplace.h"
#include "tables/BG_Talent.h"
#include "tables/BG_TalentGrow.h"
#include "tools/bake/rules/Rules.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

// C101
void TalentLevelsStandInOrder(Findings& wrong) {
    for (const BG_Talent* talent : BG_Talent::FindEntities()) {
        const auto levels = talent->f_TalentGrow();
        if (levels.isEmpty() || levels.size() > 5) wrong(*talent, "must have one to five levels");
        for (int i = 0; i < levels.size(); ++i)
            if (levels[i]->f_Level() != i + 1) wrong(*levels[i], QString("is level %1 by its place").arg(i + 1));
    }
}

// C102
void MainRolesOwnTheirTrees(Findings& wrong) {
    for (const BG_Talent* talent : BG_Talent::FindEntities())
        if ((talent->f_BelongedTree() == BelongedTree::Custom) != (talent->f_ConnectedRole() != nullptr))
            wrong(*talent, "a talent of the tree Custom must have a role, and no other may have one");
}

// C103
void TreesAreFull(Findings& wrong) {
    const auto check = [&](const QString& tree, const QList<BG_Talent*>& talents, int count) {
        QSet<int> slots_;
        for (const BG_Talent* talent : talents) slots_.insert(talent->f_TreeNumber());
        bool isFull = talents.size() == count && slots_.size() == count;
        for (int slot : slots_) isFull = isFull && slot >= 0 && slot < count;
        if (!isFull) wrong(QString("%1 needs %2 talents in the slots 0 to %3").arg(tree).arg(count).arg(count - 1));
    };
    for (BelongedTree tree : {BelongedTree::Live, BelongedTree::Battle, BelongedTree::Economy})
        check("the talent tree " + ToText(tree),
              BG_Talent::FindEntities([&](BG_Talent& talent) { return talent.f_BelongedTree() == tree; }), 8);
    for (const BG_Role* role : MainRoles()) {
        const auto own = BG_Talent::FindEntities([&](BG_Talent& talent) { return talent.f_ConnectedRole() == role; });
        check("the talent tree of " + role->f_name(), own, 5);
        QSet<TalentType> types;
        for (const BG_Talent* talent : own) {
            if (types.contains(talent->f_Type())) wrong(*talent, "its main role has another talent of that type");
            types.insert(talent->f_Type());
        }
    }
}

// C104. That the screen has a bough between them is seen once all assets are there.
void PrerequisitesGrowInTheSameTree(Findings& wrong) {
    for (const BG_Talent* talent : BG_Talent::FindEntities())
        for (const BG_Talent* before : talent->f_Condition())
            if (before->f_BelongedTree() != talent->f_BelongedTree() ||
                before->f_ConnectedRole() != talent->f_ConnectedRole())
                wrong(*talent, "needs " + before->f_name() + ", which grows in another tree");
}

// C105
void TalentsGiveWhatTheyPromise(Findings& wrong) {
    for (const BG_Talent* talent : BG_Talent::FindEntities())
        for (const BG_TalentGrow* level : talent->f_TalentGrow()) {
            const auto replacements = level->f_SkillReplace();
            switch (talent->f_Type()) {
                case TalentType::BlockSkill_Replace:
                case TalentType::StrokeSkill_Replace:
                    for (const BG_Role* role : MainRoles())
                        if (std::none_of(replacements.begin(), replacements.end(), [&](BG_SkillReplace* replacement) {
                                return replacement->f_Role() == role && replacement->f_OrginSkill() &&
                                       replacement->f_NewSkill();
                            }))
                            wrong(*level, "replaces no card of " + role->f_name());
                    break;
                case TalentType::WarriorSkill_Replace:
                    if (replacements.isEmpty()) wrong(*level, "replaces no card");
                    break;
                case TalentType::Extra_HealSkill:
                    if (!level->f_Skill()) wrong(*level, "names no card");
                    break;
                case TalentType::Start_TempMate:
                    if (!level->f_TempMate()) wrong(*level, "names no mate");
                    break;
                case TalentType::DefaultHolyRelic:
                case TalentType::UltimateHolyRelic:
                    if (level->f_GetHolyRelic().isEmpty()) wrong(*level, "names no relic");
                    break;
                case TalentType::WarriorBattleStart_Buff:
                    if (level->f_BuffPool().isEmpty() || level->f_EffectValue() < 1)
                        wrong(*level, "needs a buff and at least one layer as its value");
                    break;
                default:
                    break;
            }
        }
}

bool ComesAfter(const BG_Talent& talent, TalentType type, QSet<const BG_Talent*>& seen) {
    for (const BG_Talent* before : talent.f_Condition()) {
        if (before->f_Type() == type && before->f_ConnectedRole() == talent.f_ConnectedRole()) return true;
        if (seen.contains(before)) continue;
        seen.insert(before);
        if (ComesAfter(*before, type, seen)) return true;
    }
    return false;
}

// C106
void BetterStartRelicsFollowPlainOnes(Findings& wrong) {
    for (const BG_Talent* talent : BG_Talent::FindEntities()) {
        QSet<const BG_Talent*> seen;
        if (talent->f_Type() == TalentType::UltimateHolyRelic &&
            !ComesAfter(*talent, TalentType::DefaultHolyRelic, seen))
            wrong(*talent, "must come after the DefaultHolyRelic talent of its main role");
    }
}

// C107
void HelpPagesAreToldApart(Findings& wrong) {
    QSet<QString> pages;
    for (const BG_GameHelp* page : BG_GameHelp::FindEntities()) {
        if (pages.contains(page->f_name())) wrong(*page, "another page is called so");
        pages.insert(page->f_name());
        QSet<QString> inner;
        for (const BG_NextTitle* one : page->f_NextTitle()) {
            if (one->f_name().isEmpty() || inner.contains(one->f_name())) wrong(*one, "needs a name of its own");
            inner.insert(one->f_name());
        }
        if (inner.isEmpty()) wrong(*page, "has nothing to read");
    }
}

// C108
void OnePromptIsForTheCamp(Findings& wrong) {
    const auto prompts = BG_GameHelpSingleFlag::FindEntities();
    if (prompts.size() != 1 || prompts[0]->f_WhereNeedHelp() != "NewCampUI")
        wrong("there must be one help prompt, for \"NewCampUI\"");
}

}  // namespace

const std::vector<Rule> talentRules = {
    {101, TalentLevelsStandInOrder},       {102, MainRolesOwnTheirTrees},     {103, TreesAreFull},
    {104, PrerequisitesGrowInTheSameTree}, {105, TalentsGiveWhatTheyPromise}, {106, BetterStartRelicsFollowPlainOnes},
    {107, HelpPagesAreToldApart},          {108, OnePromptIsForTheCamp},
};

}  // namespace Tessaryn::Oathvane::Baking
