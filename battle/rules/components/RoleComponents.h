#pragma once
#include <QList>

#include "battle/rules/components/Enums.h"
#include "battle/rules/components/Influence.h"
#include "engine/kernel/Observable.h"
#include "tables/BG_ActionTemplate.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_Dice.h"
#include "tables/BG_InitBuffs.h"
#include "tables/BG_MateActionGroups.h"
#include "tables/BG_Mates.h"
#include "tables/BG_PlayerDice.h"
#include "tables/BG_Role.h"
#include "tables/BG_UltimateSkill.h"

/// What the roles of a battle carry. Every role has the first four; the others say on whose side it is.
namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Position 1 is the main role, 2 to 4 are partners, 5 to 8 enemies; partners wait at 0, enemies at 9.
struct AttrComponent {
    int MaxHp = 0;
    Observable<int> CurrentHp;
    Observable<int> Shield;
    int Position = 0;
    QList<BG_InitBuffs*> BuffList;
    bool IsCanAction = false;
    bool isAlreadyBattle = false;  ///< false while it waits off the field
    PredictionTable AllPredictions;
    BG_Skill* NextSkill = nullptr;
    Entity* NextSkillTarget = nullptr;
    BG_BasicRole* basicRoleData = nullptr;
    BG_Role* Role = nullptr;
    BG_Mates* Mate = nullptr;  ///< of the run, when it is one
};

/// Every role has one; nothing of the battle changes it.
struct ActionStateComponent {
    Observable<TimePoints> TimePoint{TimePoints::WaitRound};
};

/// What relics add to the main role's damage, draws and card costs.
struct HolyRelicComponent {
    float DamageCorrection = 0;
    int DrawCardCorrection = 0;
    int CostCorrection = 0;
};

/// Marks the role that the player leads.
struct PlayerControlComponent {
    int Diamond = 0;
    int Monney = 0;
    BG_UltimateSkill* SpecialSkill = nullptr;
    QList<BG_Skill*> TakeSkillList;
    QList<BG_PlayerDice*> DicesList;
    EntityList Dice;
    float RageValue = 0;
    bool SuckBlood = false;  ///< this round its strikes heal it
};

/// The main role's ultimate, and how much rage it takes.
struct UltimateComponent {
    BG_UltimateSkill* ID = nullptr;
    float Rage = 0;
};

/// Marks the player's partners.
struct PartnerComponent {
    NpcQuality Quality = NpcQuality::Null;
    BG_Dice* DiceData = nullptr;
    Entity* Dice = nullptr;
    int IndexInDatabase = -1;  ///< of the run's mate; -1 when the enemy group lends it
};

/// Marks the enemies.
struct EnemyComponent {};

/// Skills that a role plays one after the other, and how likely it takes them up. Those of a mate belong to the run,
/// where a changed weight stays; those of all others live as long as the battle.
class ActionGroup {
public:
    explicit ActionGroup(BG_MateActionGroups& ofMate) : row(&ofMate) {}
    ActionGroup(BG_ActionTemplate* actions, int weight) : actions(actions), weight(weight) {}

    BG_ActionTemplate* Actions() const { return row ? row->f_Actions() : actions; }
    int Weight() const { return row ? row->f_Weight() : weight; }
    void SetWeight(int value) {
        if (row)
            row->f_Weight(value);
        else
            weight = value;
    }

private:
    BG_MateActionGroups* row = nullptr;
    BG_ActionTemplate* actions = nullptr;
    int weight = 0;
};

/// How a role that acts by itself chooses: a weighted group of skills, played one after the other.
struct AIControlComponet {
    NpcTypes NpcType = NpcTypes::MainRole;
    int CurConfigLines = 0;  ///< the next skill of the group
    std::vector<ActionGroup> SkillGroup;
    int CurIndex = -1;  ///< the group; -1: none yet
};

/// A redirection of damage that an ultimate has set up. The amounts are what it has passed on.
struct DamageInfoComponent {
    DamageInfoComponent(Enums::DamageType type, Entity* passiveRole, Entity* proactiveRole)
        : Damagetype(type), PassiveRole(passiveRole), ProactiveRole(proactiveRole) {}

    Enums::DamageType Damagetype;
    Entity* PassiveRole;
    Entity* ProactiveRole;
    int ShieldValue = 0;
    int HpValue = 0;
};

/// A skill that a role releases. Putting it on the role plays the whole skill before the call returns.
struct SkillReleasedComponent {
    BGId SkillId;
    Entity* DefenceRole = nullptr;  ///< the chosen target
    QList<int> Damages;
    int TotalLevel = 0;  ///< which of the skill's effect levels acts
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
