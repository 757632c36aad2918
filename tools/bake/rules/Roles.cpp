#include "tables/BG_ActionTemplate.h"
#include "tables/BG_Animation.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_InitBuffs.h"
#include "tables/BG_MainRoleLevel.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_SkillReplace.h"
#include "tables/BG_SkillToAnimation.h"
#include "tables/BG_Talent.h"
#include "tables/BG_TalentGrow.h"
#include "tables/BG_UltimateSkill.h"
#include "tables/NamedRows.h"
#include "tools/bake/rules/Rules.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

// C18
void RolesCanBeShown(Findings& wrong) {
    for (const BG_Role* role : BG_Role::FindEntities()) {
        if (role->Id() == RoleRows::DefaultRole.id) continue;
        if (role->f_name().isEmpty() || BGId::FromText(role->f_name()))
            wrong(*role, "needs a name that players can read");
        if (!role->f_BasicRole()) wrong(*role, "needs a figure (looks)");
        if (role->f_RoleGrow().isEmpty()) wrong(*role, "needs hit points");
        for (const BG_RoleGrow* level : role->f_RoleGrow())
            if (level->f_HP() < 1) wrong(*level, "must have at least 1 hit point");
    }
}

/// How a role with this way to strike moves for a skill.
const BG_Animation* AnimationOf(const BG_EffectLevelGroup& level, AttackType attack) {
    const BG_SkillToAnimation* choice = level.f_SkillAnimation2();
    if (!choice) return BG_Animation::FindEntity();
    const AnimationType kind = choice->f_SkillType() == SkillFireType::Sing ? AnimationType::Sing
                               : attack == AttackType::SAttack              ? AnimationType::SAttack
                                                                            : AnimationType::LAttack;
    const int* number = choice->f_AnimationType() ? choice->f_AnimationType()->Find(kind) : nullptr;
    return number ? BG_Animation::FindEntity([&](BG_Animation& one) { return one.f_ID() == *number; }) : nullptr;
}

// C19
void FiguresHaveTheMovementsThatTheyNeed(Findings& wrong) {
    for (const BG_Role* role : BG_Role::FindEntities()) {
        const BG_BasicRole* figure = role->f_BasicRole();
        if (!figure) continue;
        const auto needs = [&](ActionType action) {
            if (!figure->f_Action() || !figure->f_Action()->Contains(action))
                wrong(*figure, QString("%1 needs its movement %2").arg(role->f_name(), ToText(action)));
        };
        needs(ActionType::IdleRes);
        const auto skills = role->f_NpcType() == NpcTypes::MainRole ? CardsOf(*role) : SkillsOf(*role);
        if (skills.isEmpty()) continue;
        needs(ActionType::HitRes);
        needs(ActionType::DeadRes);
        for (const BG_Skill* skill : skills)
            for (const BG_EffectLevelGroup* level : skill->f_EffectLevelGroup())
                if (const BG_Animation* animation = AnimationOf(*level, figure->f_AttackType()))
                    needs(animation->f_Action());
                else
                    wrong(*skill, QString("has no animation for how %1 strikes").arg(role->f_name()));
    }
}

// C20
void WhoAttacksKnowsHow(Findings& wrong) {
    for (const BG_Role* role : BG_Role::FindEntities()) {
        if (!role->f_BasicRole() || role->f_BasicRole()->f_AttackType() != AttackType::Null) continue;
        for (const BG_Skill* skill : SkillsOf(*role) + CardsOf(*role))
            for (const BG_EffectLevelGroup* level : skill->f_EffectLevelGroup())
                if (level->f_SkillAnimation2() && level->f_SkillAnimation2()->f_SkillType() == SkillFireType::Attack)
                    return wrong(*role->f_BasicRole(), "attacks, so it needs `attacks: SAttack` or LAttack");
    }
}

// C21. That each has its talent tree on the screen is seen once all assets are there.
void MainRolesComeFirst(Findings& wrong) {
    const auto mainRoles = MainRoles();
    if (mainRoles.size() > 3) wrong("the screen of a new run has room for three main roles");
    for (const BG_Role* role : mainRoles)
        if (role->Index() >= mainRoles.size())
            wrong(*role, "is a main role: these must be the first rows of their table");
}

// C22
void MainRolesHaveAnUltimate(Findings& wrong) {
    for (const BG_Role* role : MainRoles()) {
        const BG_UltimateSkill* ultimate = role->f_UltimateSkill();
        if (!ultimate) {
            wrong(*role, "needs an ultimate");
            continue;
        }
        if (ultimate->f_Rage() <= 0) wrong(*ultimate, "must take rage");
        const int type = int(ultimate->f_Type());
        if (type != 2 && type != 4 && (type < 6 || type > 11))
            wrong(*ultimate, "must be of a type that does something");
    }
}

// C23. Which card the first battle points at is seen there only.
void TheFirstHandCanBePlayed(Findings& wrong) {
    for (const BG_Role* role : MainRoles()) {
        const auto deck = role->f_TakeSkill();
        if (deck.size() < 5) {
            wrong(*role, "needs a deck of at least five cards");
            continue;
        }
        const BG_Skill* fifth = deck[4];
        for (const BG_Talent* talent : BG_Talent::FindEntities([](BG_Talent& t) { return t.f_DefaultUnlock(); }))
            for (const BG_TalentGrow* level : talent->f_TalentGrow().mid(0, 1))
                for (const BG_SkillReplace* replaced : level->f_SkillReplace())
                    if (replaced->f_Role() == role && replaced->f_OrginSkill() == fifth && replaced->f_NewSkill())
                        fifth = replaced->f_NewSkill();
        if (fifth->f_costs() > 3)
            wrong(*role, "the fifth card of the deck is the first that is ever played: it must cost 3 at most");
    }
}

// C24
void MainRolesUnlockCardsAtEveryLevel(Findings& wrong) {
    for (const BG_MainRoleLevel* curve : BG_MainRoleLevel::FindEntities()) {
        const BG_Role* role = curve->f_MainRole();
        if (!role || !curve->f_LevelExp()) continue;
        for (int level = 0; level <= curve->f_LevelExp()->Count(); ++level) {
            const auto unlocks = role->f_CardDropInfo();
            if (std::none_of(unlocks.begin(), unlocks.end(),
                             [&](auto* cards) { return cards->f_Level() == level && !cards->f_CardDrops().isEmpty(); }))
                wrong(*role, QString("unlocks no card at level %1").arg(level));
        }
    }
}

// C25 to C27
void MatesHaveOrderedLevels(Findings& wrong) {
    for (const BG_Role* mate : Mates()) {
        const auto levels = mate->f_RoleGrow();
        for (int i = 0; i < levels.size(); ++i)
            if (levels[i]->f_Level() != i + 1) wrong(*levels[i], QString("is level %1 by its place").arg(i + 1));
    }
}

void MatesHaveThreeActions(Findings& wrong) {
    for (const BG_Role* mate : Mates())
        for (const BG_RoleGrow* level : mate->f_RoleGrow()) {
            QList<int> weights;
            for (const BG_RealActionGroups* group : level->f_ActionGroups2()) weights.append(group->f_Weight());
            if (weights != QList{100, 0, 0})
                wrong(*level, "a mate must have three things to do: normal, combo and special");
        }
}

void MatesKeepWhatTheyKnow(Findings& wrong) {
    for (const BG_Role* mate : Mates()) {
        const auto levels = mate->f_RoleGrow();
        if (levels.isEmpty()) continue;
        QSet<const BG_Skill*> last;
        for (const BG_RealActionGroups* group : levels.last()->f_ActionGroups2())
            if (group->f_Actions())
                for (const BG_Skill* skill : group->f_Actions()->f_Skills()) last.insert(skill);
        if (last.size() > 4) wrong(*levels.last(), "has more than four skills");
        for (const BG_RoleGrow* level : levels)
            for (const BG_RealActionGroups* group : level->f_ActionGroups2())
                if (group->f_Actions() && !last.contains(group->f_Actions()->f_Skills().value(0)))
                    wrong(*level, "knows a skill that the last level has forgotten");
    }
}

// C28
void MatesCount(Findings& wrong) {
    for (const BG_Role* mate : Mates()) {
        if (mate->f_NpcQuality() < NpcQuality::White || mate->f_NpcQuality() > NpcQuality::Gold)
            wrong(*mate, "needs a quality");
        if (mate->f_ComboCount() < 1 || !mate->f_ComboDes()) wrong(*mate, "needs a combo: a number and a text");
        switch (mate->f_ComboCountType()) {
            case ComboType::Null:
            case ComboType::SelfCombo:
            case ComboType::AbilityTypeCard:
            case ComboType::ConsumeCard:
            case ComboType::NCampRoundStart:
                wrong(*mate, QString("never counts %1").arg(ToText(mate->f_ComboCountType())));
                break;
            default:
                break;
        }
    }
}

// C29
void NoTreeNoTime(Findings& wrong) {
    for (const BG_Role* role : BG_Role::FindEntities())
        if (role->f_ComboTreeName().isEmpty() && role->f_ComboCheckTime() != TimePoints::Null)
            wrong(*role, "has no combo tree, so ComboCheckTime must be NULL");
}

// C30
void EnemiesAreReadyForEveryDifficulty(Findings& wrong) {
    for (const BG_Role* role : Enemies() + LentPartners())
        for (int difficulty = 0; difficulty < int(GameDifficulty::Count); ++difficulty) {
            const auto levels = role->f_RoleGrow();
            const auto found = std::find_if(levels.begin(), levels.end(),
                                            [&](auto* level) { return int(level->f_Difficulty()) == difficulty; });
            const auto groups = found == levels.end() ? QList<BG_RealActionGroups*>() : (*found)->f_ActionGroups2();
            if (std::none_of(groups.begin(), groups.end(), [](auto* group) { return group->f_Weight() > 0; }))
                wrong(*role, QString("does nothing on %1").arg(ToText(GameDifficulty(difficulty))));
        }
}

// C31
void ActionsAndStartBuffsAreComplete(Findings& wrong) {
    for (const BG_ActionTemplate* actions : BG_ActionTemplate::FindEntities())
        if (actions->f_Skills().isEmpty()) wrong(*actions, "needs a skill");
    for (const BG_InitBuffs* start : BG_InitBuffs::FindEntities())
        if (!start->f_Buff() || start->f_Layer() < 1) wrong(*start, "needs a buff and at least one layer");
}

}  // namespace

const std::vector<Rule> roleRules = {
    {18, RolesCanBeShown},
    {19, FiguresHaveTheMovementsThatTheyNeed},
    {20, WhoAttacksKnowsHow},
    {21, MainRolesComeFirst},
    {22, MainRolesHaveAnUltimate},
    {23, TheFirstHandCanBePlayed},
    {24, MainRolesUnlockCardsAtEveryLevel},
    {25, MatesHaveOrderedLevels},
    {26, MatesHaveThreeActions},
    {27, MatesKeepWhatTheyKnow},
    {28, MatesCount},
    {29, NoTreeNoTime},
    {30, EnemiesAreReadyForEveryDifficulty},
    {31, ActionsAndStartBuffsAreComplete},
};

}  // namespace Tessaryn::Oathvane::Baking
