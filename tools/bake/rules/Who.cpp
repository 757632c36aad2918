#include "tools/bake/rules/Who.h"

#include "tables/BG_ActionTemplate.h"
#include "tables/BG_AllMatePool.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_EventEffect.h"
#include "tables/BG_OptionalAward.h"
#include "tables/BG_QuestAwards.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_StoryAward.h"
#include "tables/BG_TalentGrow.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Baking {

using namespace Project::Database;

namespace {

/// All roles that some row of a table names.
template <class Table, class Get>
void Collect(QSet<const BG_Role*>& into, Get&& get) {
    for (Table* row : Table::FindEntities())
        for (const BG_Role* role : get(*row)) into.insert(role);
}

QList<BG_Role*> InOrder(const QSet<const BG_Role*>& roles) {
    return BG_Role::FindEntities([&](BG_Role& role) { return roles.contains(&role); });
}

template <class Row>
void AddOnce(QList<Row*>& list, const QList<Row*>& more) {
    for (Row* row : more)
        if (!list.contains(row)) list.append(row);
}

}  // namespace

QList<BG_Role*> MainRoles() {
    return BG_Role::FindEntities([](BG_Role& role) { return role.f_NpcType() == NpcTypes::MainRole; });
}

QList<BG_Role*> Mates() {
    QSet<const BG_Role*> mates;
    Collect<BG_AllMatePool>(mates, [](auto& pool) { return pool.f_MatePool(); });
    Collect<BG_QuestAwards>(mates, [](auto& award) { return award.f_AllMate(); });
    Collect<BG_EventEffect>(mates, [](auto& outcome) { return outcome.f_MatePool(); });
    Collect<BG_StoryAward>(mates, [](auto& award) { return QList{award.f_Mate(), award.f_StoryMate()}; });
    Collect<BG_OptionalAward>(mates, [](auto& award) { return award.f_RolePool(); });
    Collect<BG_TalentGrow>(mates, [](auto& level) { return QList{level.f_TempMate()}; });
    mates.insert(BG_Role::GetEntity(RoleRows::TutorialMate.id));
    return InOrder(mates);
}

QList<BG_Role*> Enemies() {
    QSet<const BG_Role*> enemies;
    Collect<BG_EnemyGroup>(enemies, [](auto& group) { return group.f_Enemy(); });
    return InOrder(enemies);
}

QList<BG_Role*> LentPartners() {
    QSet<const BG_Role*> partners;
    Collect<BG_EnemyGroup>(partners, [](auto& group) { return group.f_Mate(); });
    return InOrder(partners);
}

QList<BG_Skill*> SkillsOf(const BG_Role& role) {
    QList<BG_Skill*> skills;
    for (const BG_RoleGrow* level : role.f_RoleGrow())
        for (const BG_RealActionGroups* group : level->f_ActionGroups2())
            if (group->f_Actions()) AddOnce(skills, group->f_Actions()->f_Skills());
    return skills;
}

QList<BG_Skill*> CardsOf(const BG_Role& mainRole) {
    QList<BG_Skill*> cards;
    AddOnce(cards, mainRole.f_TakeSkill());
    for (const BG_CardDropInfo* unlocked : mainRole.f_CardDropInfo()) AddOnce(cards, unlocked->f_CardDrops());
    return cards;
}

}  // namespace Tessaryn::Oathvane::Baking
