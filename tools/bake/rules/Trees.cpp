#include "battle/rules/trees/Actions.h"
#include "battle/rules/trees/Conditions.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_SkillEffectGroup.h"
#include "tools/bake/rules/Rules.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;
using namespace Game::Battlefield;
using namespace Game::Battlefield::Conditions;
using namespace Game::Battlefield::Actions;
using Game::Project::Services::HolyRelicCountType;

/// A tree where it is used.
struct Use {
    const Tree& tree;
    const Row& row;
    TimePoints time;  ///< NULL: run by its skill
};

const Tree* FindTree(const Findings& findings, const QString& address) {
    for (const auto& tree : findings.trees)
        if (tree->Address() == address) return tree.get();
    return nullptr;
}

std::vector<Use> AllUses(const Findings& findings) {
    std::vector<Use> uses;
    const auto add = [&](const QString& address, const Row& row, TimePoints time) {
        if (const Tree* tree = FindTree(findings, address)) uses.push_back({*tree, row, time});
    };
    for (const BG_HolyRelic* relic : BG_HolyRelic::FindEntities())
        add(relic->f_TreeName(), *relic, relic->f_TreeRunTimepoint());
    for (const BG_Role* role : BG_Role::FindEntities()) add(role->f_ComboTreeName(), *role, role->f_ComboCheckTime());
    for (const BG_Skill* skill : BG_Skill::FindEntities()) add(skill->f_TreeName(), *skill, TimePoints::Null);
    for (const BG_SkillEffectGroup* entry : BG_SkillEffectGroup::FindEntities())
        add(entry->f_AbilityTreeName(), *entry, entry->f_AbilityTreeTimePoint());
    return uses;
}

// C55
void RelicsAreComplete(Findings& wrong) {
    QSet<QString> trees;
    for (const BG_HolyRelic* relic : BG_HolyRelic::FindEntities()) {
        if (relic->f_RelicIcon().IsEmpty()) wrong(*relic, "needs an icon");
        if (relic->f_Quality() < NpcQuality::White || relic->f_Quality() > NpcQuality::Gold)
            wrong(*relic, "needs a quality");
        if (!FindTree(wrong, relic->f_TreeName())) wrong(*relic, "needs a tree (does)");
        if (trees.contains(relic->f_TreeName())) wrong(*relic, "needs a tree of its own");
        trees.insert(relic->f_TreeName());
    }
}

// C56
void RelicsWearOutEvenly(Findings& wrong) {
    for (const BG_HolyRelic* relic : BG_HolyRelic::FindEntities()) {
        for (int limit : {relic->f_LastCount(), relic->f_LastDay()})
            if (limit != -1 && limit <= 0) wrong(*relic, "a limit in uses or days must be above 0");
        const Tree* tree = FindTree(wrong, relic->f_TreeName());
        if (!tree || relic->f_LastCount() <= 0) continue;
        const auto deeds = tree->Find<Action>();
        const int spent = std::count_if(deeds.begin(), deeds.end(), [](auto* deed) { return deed->SpendsCharge(); });
        if (spent > 0 && relic->f_LastCount() % spent != 0)
            wrong(*relic, QString("each run takes %1 uses, so they must be a multiple of that").arg(spent));
    }
}

// C57
void RelicsActWhenTheyCan(Findings& wrong) {
    for (const BG_HolyRelic* relic : BG_HolyRelic::FindEntities()) {
        const Tree* tree = FindTree(wrong, relic->f_TreeName());
        if (relic->f_TargetType() != ActionTargetType::Null) {
            for (int never : {6, 9, 14, 18, 26})
                if (int(relic->f_TreeRunTimepoint()) == never)
                    wrong(*relic, QString("no tree runs at %1").arg(ToText(relic->f_TreeRunTimepoint())));
            continue;
        }
        if (relic->f_TreeRunTimepoint() != TimePoints::GameStart)
            wrong(*relic, "is on nobody, so it must run at GameStart");
        for (const Action* deed : tree ? tree->Find<Action>() : std::vector<const Action*>()) {
            const auto* values = dynamic_cast<const ValuesCorrectionAction*>(deed);
            if (!values || values->DamageCorrection != 0 || values->DrawCardCorrection != 0 ||
                values->CostCorrection != 0)
                wrong(*relic,
                      "acts again whenever the run goes on, so it may only set CuringCorrection and GoldCorrection");
        }
    }
}

// C58. That the rows of a tree exist is seen while it is read.
void TreesOutsideBattleAskNothing(Findings& wrong) {
    for (const Use& use : AllUses(wrong))
        if (use.time == TimePoints::GameStart && !use.tree.Find<Condition>().empty())
            wrong(use.row, "runs at GameStart, where there is nothing to ask");
}

// C59
void TreesKnowWhoseMomentItIs(Findings& wrong) {
    const QSet<int> withoutRole = {3, 10, 11, 14, 15, 17, 19, 20, 21, 25};
    for (const Use& use : AllUses(wrong))
        if (withoutRole.contains(int(use.time)) &&
            (!use.tree.Find<Timepoint>().empty() || !use.tree.Find<MateDie>().empty()))
            wrong(use.row, QString("Timepoint and MateDie know nothing of %1").arg(ToText(use.time)));
}

// C60
void TreesDontAskTooEarly(Findings& wrong) {
    for (const Use& use : AllUses(wrong)) {
        if ((use.time == TimePoints::RoundStart || use.time == TimePoints::RoundEnd) &&
            !use.tree.Find<IsPlayerRoundCondition>().empty())
            wrong(use.row, "IsPlayerRoundCondition still has its old answer when a round starts or ends");
        if (use.time == TimePoints::Dying)
            for (const BaseDataAction* deed : use.tree.Find<BaseDataAction>())
                if (deed->ValueType == SkillEffectType::Curing && deed->TargetType == ActionTargetType::Self)
                    wrong(use.row, "whoever is dying can't be healed any more");
    }
}

// C61
void TreesCountWhatCounts(Findings& wrong) {
    for (const Use& use : AllUses(wrong)) {
        for (const TriggerCount* count : use.tree.Find<TriggerCount>())
            if (count->type != HolyRelicCountType::LostPinTriggerCount)
                wrong(use.row, "TriggerCount must have the type LostPinTriggerCount");
        for (const RoundCount* count : use.tree.Find<RoundCount>())
            if (count->Count == 0) wrong(use.row, "there is no round 0");
        for (const PlayCount* count : use.tree.Find<PlayCount>())
            if (count->Count == 0) wrong(use.row, "must count to something other than 0");
        for (const ValuesCorrectionAction* values : use.tree.Find<ValuesCorrectionAction>()) {
            const std::pair<int, int> added[] = {
                {values->RoundDamageAddCorrection, values->RoundDamageAddCorrectionMax},
                {values->RoundShieldAddCorrection, values->RoundShieldAddCorrectionMax},
                {values->BattleDamageAddCorrection, values->BattleDamageAddCorrectionMax},
                {values->BattleShieldAddCorrection, values->BattleShieldAddCorrectionMax}};
            for (const auto& [value, most] : added)
                if (value != 0 && value != -999 && most == 0) wrong(use.row, "what adds up needs its …Max");
        }
    }
}

// C62
void TreesReleaseWhatTheyCan(Findings& wrong) {
    for (const Use& use : AllUses(wrong)) {
        const auto* skill = BG_Skill::GetEntity(use.row.Id());
        for (const ReleasedSkillAction* deed : use.tree.Find<ReleasedSkillAction>()) {
            if (skill) wrong(use.row, "a skill can't release another in its tree");
            const BG_Skill* released = deed->SkillID.Find();
            for (const BG_EffectLevelGroup* level :
                 released ? released->f_EffectLevelGroup() : QList<BG_EffectLevelGroup*>())
                for (const BG_SkillEffectGroup* entry : level->f_SkillEffectGroup())
                    if (AsksForOneRole(entry->f_TargetType()))
                        wrong(use.row, QString("releases %1, which needs a chosen target").arg(released->f_name()));
        }
        for (const ChangeSkillGroupAction* deed : use.tree.Find<ChangeSkillGroupAction>())
            if (skill && (deed->Level < 0 || deed->Level >= skill->f_EffectLevelGroup().size()))
                wrong(use.row, QString("has no level %1 (the first is 0)").arg(deed->Level));
        if (BG_Role::GetEntity(use.row.Id()) &&
            use.tree.Find<Action>().size() != use.tree.Find<ChangeAIAction>().size())
            wrong(use.row, "a combo tree runs many times in a round: it may do nothing but ChangeAIAction");
    }
}

}  // namespace

const std::vector<Rule> treeRules = {
    {55, RelicsAreComplete},        {56, RelicsWearOutEvenly},
    {57, RelicsActWhenTheyCan},     {58, TreesOutsideBattleAskNothing},
    {59, TreesKnowWhoseMomentItIs}, {60, TreesDontAskTooEarly},
    {61, TreesCountWhatCounts},     {62, TreesReleaseWhatTheyCan},
};

}  // namespace Tessaryn::Oathvane::Baking
