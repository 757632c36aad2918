#include "battle/rules/trees/Actions.h"

#include <QStringBuilder>
#include <algorithm>

#include "battle/rules/components/BuffComponents.h"
#include "battle/rules/components/RoleComponents.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Components;

bool Action::Run(TreeContext& context) const {
    auto& run = static_cast<BattleTreeContext&>(context);
    Act(run);
    if (SpendsCharge()) {
        Project::Services::HolyRelicRunend::ChangeHolyRelicCountLayer(run.relic, -1);
        run.data.SendChangeStatusUI();
    }
    return true;
}

namespace Actions {
namespace {

constexpr int backToZero = -999;

template <class Value>
void Take(Value& present, Value next) {
    if (next != 0) present = next;
}

/// The limit stops what is added here. What others have added beyond it stays.
void AddUpTo(int& total, int value, int most) {
    if (value == backToZero)
        total = 0;
    else if (value > 0)
        total = std::max(total, std::min(most, total + value));
    else
        total += value;
}

}  // namespace

const EnumInfo& InfoOf(ComboLevel) {
    static constexpr EnumMember members[] = {{"Junior", 0}, {"Senior", 1}};
    static constexpr EnumInfo info{"ComboLevel", members};
    return info;
}

void ValuesCorrectionAction::Act(BattleTreeContext& run) const {
    if (auto* relics = run.role ? run.role->Find<HolyRelicComponent>() : nullptr) {
        Take(relics->DamageCorrection, DamageCorrection);
        Take(relics->DrawCardCorrection, DrawCardCorrection);
        Take(relics->CostCorrection, CostCorrection);
    }
    Take(run.data.CuringCorrection, CuringCorrection);
    Take(run.data.GoldCorrection, GoldCorrection);
    AddUpTo(run.data.RoundDamageAddCorrection, RoundDamageAddCorrection, RoundDamageAddCorrectionMax);
    AddUpTo(run.data.RoundShieldAddCorrection, RoundShieldAddCorrection, RoundShieldAddCorrectionMax);
    AddUpTo(run.data.BattleDamageAddCorrection, BattleDamageAddCorrection, BattleDamageAddCorrectionMax);
    AddUpTo(run.data.BattleShieldAddCorrection, BattleShieldAddCorrection, BattleShieldAddCorrectionMax);
}

void ValuesCorrectionAction::Describe(TreeParameters& file) {
    file.Optional("DamageCorrection", DamageCorrection)
        .Optional("DrawCardCorrection", DrawCardCorrection)
        .Optional("CuringCorrection", CuringCorrection)
        .Optional("GoldCorrection", GoldCorrection)
        .Optional("CostCorrection", CostCorrection)
        .Optional("RoundDamageAddCorrection", RoundDamageAddCorrection)
        .Optional("RoundDamageAddCorrectionMax", RoundDamageAddCorrectionMax)
        .Optional("RoundShieldAddCorrection", RoundShieldAddCorrection)
        .Optional("RoundShieldAddCorrectionMax", RoundShieldAddCorrectionMax)
        .Optional("BattleDamageAddCorrection", BattleDamageAddCorrection)
        .Optional("BattleDamageAddCorrectionMax", BattleDamageAddCorrectionMax)
        .Optional("BattleShieldAddCorrection", BattleShieldAddCorrection)
        .Optional("BattleShieldAddCorrectionMax", BattleShieldAddCorrectionMax)
        .Optional("Corrections", Corrections);
}

void ChangeAIAction::Act(BattleTreeContext& run) const {
    const auto* attr = run.role ? run.role->Find<AttrComponent>() : nullptr;
    // Its tree goes on watching the battle when the mate has fallen.
    if (!attr || !attr->Mate || attr->CurrentHp == 0) return;
    const int chosen = Level == ComboLevel::Junior ? 1 : 2;
    // Who has planned it already keeps their target.
    const BG_MateActionGroups* planned = attr->Mate->f_MateActionGroups(chosen);
    if (planned && planned->f_Weight() == 100) return;
    for (int i = 0; BG_MateActionGroups* group = attr->Mate->f_MateActionGroups(i); ++i)
        group->f_Weight(i == chosen ? 100 : 0);
    if (!attr->Mate->f_MateActionGroups(chosen)) return;
    const QStringView what = Level == ComboLevel::Junior ? u"准备放初级连携了" : u"准备放终级连携了";
    LogInfo(attr->Role->f_name() % what);
    run.data.SendChangePrediction(*run.role);
}

void AddBuffAction::Act(BattleTreeContext& run) const {
    BG_Buff* buff = BuffID.Find();
    if (!buff) return;
    for (Entity* role : run.data.GetEntitiesByType(run.role, TargetType)) {
        AddBuffComponent wish;
        wish.Buffs.Set(*buff, Layer);
        role->Add<AddBuffComponent>(std::move(wish));
    }
}

void ReleasedSkillAction::Act(BattleTreeContext& run) const {
    if (!run.role) return;
    SkillReleasedComponent released;
    released.SkillId = SkillID.id;
    run.role->Add<SkillReleasedComponent>(std::move(released));
}

void BaseDataAction::Act(BattleTreeContext& run) const {
    for (Entity* role : run.data.GetEntitiesByType(run.role, TargetType))
        run.data.TakeBaseData(*role, Value, ValueType);
}

void RetainCostAction::Act(BattleTreeContext& run) const {
    run.data.IsRetainCost = true;
}

void IncreaseCostAction::Act(BattleTreeContext& run) const {
    run.data.IncreaseCost(Value);
}

void DrawCardAction::Act(BattleTreeContext& run) const {
    run.data.DrawCardAction(Number);
}

void ChangeSkillGroupAction::Act(BattleTreeContext& run) const {
    if (auto* released = run.role ? run.role->Find<SkillReleasedComponent>() : nullptr) released->TotalLevel = Level;
}

}  // namespace Actions

}  // namespace Tessaryn::Oathvane::Game::Battlefield
