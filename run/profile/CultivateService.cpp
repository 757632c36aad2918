#include "run/profile/CultivateService.h"

#include "run/Run.h"
#include "tables/BG_TalentGrow.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;

namespace {

bool CountsForRun(const BG_Talents& record) {
    const BG_Role* bound = record.f_UnlockTalent()->f_ConnectedRole();
    return !bound || bound == Run::BasicData().f_MainRole();
}

/// None above the last one.
const BG_TalentGrow* NextLevelOf(const CultivateService::TalentState& talent) {
    return talent.first->f_TalentGrow().value(talent.second ? talent.second->f_TalentLevel() : 0);
}

}  // namespace

void CultivateService::Init() {
    allUnlockedTalents.clear();
    for (BG_Talents* record : Run::System().f_Talents())
        if (const BG_Talent* talent = record->f_UnlockTalent()) allUnlockedTalents[talent->f_Type()].append(record);
}

const QList<BG_Talents*>& CultivateService::Records(TalentType type) const {
    static const QList<BG_Talents*> none;
    const auto found = allUnlockedTalents.constFind(type);
    return found == allUnlockedTalents.constEnd() ? none : *found;
}

BG_Talents* CultivateService::HasTalent(TalentType type) const {
    for (BG_Talents* record : Records(type))
        if (CountsForRun(*record)) return record;
    return nullptr;
}

BG_Talents* CultivateService::HasTalent(TalentType type, const BG_Role* role) const {
    for (BG_Talents* record : Records(type))
        if (record->f_UnlockTalent()->f_ConnectedRole() == role) return record;
    return nullptr;
}

BG_Talents* CultivateService::HasTalent(const BG_Talent& talent) const {
    for (BG_Talents* record : Records(talent.f_Type()))
        if (record->f_UnlockTalent() == &talent) return record;
    return nullptr;
}

BG_TalentGrow* CultivateService::GrowthOf(const BG_Talents& record) {
    const auto growth = record.f_UnlockTalent()->f_TalentGrow();
    for (BG_TalentGrow* level : growth)
        if (level->f_Level() == record.f_TalentLevel()) return level;
    // A newer version of the game may have fewer levels than the player has reached.
    const bool isAboveTheLast = !growth.isEmpty() && record.f_TalentLevel() > growth.last()->f_Level();
    return isAboveTheLast ? growth.last() : nullptr;
}

template <class Counts>
float CultivateService::SumOfEffects(TalentType type, Counts&& counts) const {
    float sum = 0;
    for (const BG_Talents* record : Records(type)) {
        try {
            if (!counts(*record)) continue;
            const BG_TalentGrow* growth = GrowthOf(*record);
            if (!growth) throw Fault(QStringLiteral("the talent has no such level"));
            sum += growth->f_EffectValue();
        } catch (const Fault&) {
            LogError(record->f_name() + QStringLiteral("天赋未找到对应等级"));
        }
    }
    return sum;
}

float CultivateService::GetTalentEffect(TalentType type) const {
    return SumOfEffects(type, CountsForRun);
}

float CultivateService::GetTalentEffect(TalentType type, const BG_Role* role) const {
    return SumOfEffects(type, [role](const BG_Talents& record) {
        const BG_Role* bound = record.f_UnlockTalent()->f_ConnectedRole();
        return !bound || bound == role;
    });
}

void CultivateService::EndDailyMoney() const {
    BG_Player& run = Run::Player();
    if (run.f_TalentActived().isEmpty() && GetTalentEffect(TalentType::EveryDay_ExtraMoney) != 0)
        run.f_TalentActived({TalentType::EveryDay_ExtraMoney});
}

bool CultivateService::UnlockTalent(BG_Talent& talent) {
    if (HasTalent(talent)) return false;
    BG_Talents& record = BG_Talents::NewEntity(Run::System());
    record.f_TalentLevel(1);
    record.f_UnlockTalent(&talent);
    allUnlockedTalents[talent.f_Type()].append(&record);
    return true;
}

bool CultivateService::IsTalentConditionCompleted(const BG_Talent& talent) const {
    const auto needed = talent.f_Condition();
    return std::all_of(needed.begin(), needed.end(),
                       [this](const BG_Talent* one) { return HasTalent(*one) != nullptr; });
}

bool CultivateService::CanLearn(const TalentState& talent) const {
    const BG_TalentGrow* next = NextLevelOf(talent);
    return next && IsTalentConditionCompleted(*talent.first) && Run::System().f_MedalNum() >= next->f_CostMoney();
}

bool CultivateService::Learn(TalentState& talent) {
    if (!CanLearn(talent)) return false;
    BG_SystemData& profile = Run::System();
    profile.f_MedalNum(profile.f_MedalNum() - NextLevelOf(talent)->f_CostMoney());
    auto& [row, record] = talent;
    if (record) {
        record->f_TalentLevel(record->f_TalentLevel() + 1);
    } else {
        UnlockTalent(*row);
        record = HasTalent(*row);
    }
    return true;
}

std::optional<QList<CultivateService::TalentState>> CultivateService::GetTypeTalents(BelongedTree tree) const {
    if (tree == BelongedTree::Custom) return {};
    QList<TalentState> talents;
    for (BG_Talent* talent : BG_Talent::FindEntities([tree](const BG_Talent& t) { return t.f_BelongedTree() == tree; }))
        talents.append({talent, HasTalent(*talent)});
    return talents;
}

QList<CultivateService::TalentState> CultivateService::GetTypeTalents(const BG_Role& role) const {
    QList<TalentState> talents;
    for (BG_Talent* talent :
         BG_Talent::FindEntities([&role](const BG_Talent& t) { return t.f_ConnectedRole() == &role; }))
        talents.append({talent, HasTalent(talent->f_Type(), &role)});
    return talents;
}

QList<BG_Role*> CultivateService::GetAllMainRole() const {
    return BG_Role::FindEntities([](const BG_Role& role) { return role.f_NpcType() == NpcTypes::MainRole; });
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
