#pragma once
#include <QHash>
#include <QList>
#include <optional>
#include <utility>

#include "tables/BG_Role.h"
#include "tables/BG_Talent.h"
#include "tables/BG_Talents.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// The talents that the player has unlocked for good, and all questions about them. A talent that is bound to a main
/// role counts only while that role leads the run.
///
/// A record (`BG_Talents`) is an unlocked talent with its level; it belongs to the profile.
class CultivateService {
public:
    /// A talent with its record, nothing while it is locked.
    using TalentState = std::pair<BG_Talent*, BG_Talents*>;

    /// Reads the unlocked talents from the profile anew. After every load.
    void Init();

    /// The first record of a type that counts for the running run.
    BG_Talents* HasTalent(TalentType type) const;
    /// The first record of a type that is bound to exactly that role; nothing: bound to no role.
    BG_Talents* HasTalent(TalentType type, const BG_Role* role) const;
    BG_Talents* HasTalent(const BG_Talent& talent) const;

    /// The sum of what all records of a type give in the running run. Cut off its fraction only after the last sum.
    float GetTalentEffect(TalentType type) const;
    /// The same for a role that need not be in a run.
    float GetTalentEffect(TalentType type, const BG_Role* role) const;

    /// What a record gives at its level. Nothing when the talent has no such level; above its last one, the last.
    static BG_TalentGrow* GrowthOf(const BG_Talents& record);

    /// The first thing that is paid for in a run ends the daily money of the talent `EveryDay_ExtraMoney`.
    void EndDailyMoney() const;

    /// Unlocks a talent at level 1; false when it is already unlocked. Costs nothing, asks for no condition and doesn't
    /// save.
    bool UnlockTalent(BG_Talent& talent);
    bool IsTalentConditionCompleted(const BG_Talent& talent) const;

    /// There is a next level, the talents before it are unlocked, and the profile has medals enough.
    bool CanLearn(const TalentState& talent) const;
    /// Pays for the next level; false when it can't be learned. Doesn't save.
    bool Learn(TalentState& talent);

    /// The talents of a general tree. `Custom` is no tree of its own: nothing.
    std::optional<QList<TalentState>> GetTypeTalents(BelongedTree tree) const;
    /// The talents of a main role's own tree.
    QList<TalentState> GetTypeTalents(const BG_Role& role) const;

    QList<BG_Role*> GetAllMainRole() const;

    /// Added to the first wound that the main role deals in a battle, then 0. The battle sets it when it opens.
    float FirstDamageAdd = 0;

private:
    const QList<BG_Talents*>& Records(TalentType type) const;
    template <class Counts>
    float SumOfEffects(TalentType type, Counts&& counts) const;

    QHash<TalentType, QList<BG_Talents*>> allUnlockedTalents;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
