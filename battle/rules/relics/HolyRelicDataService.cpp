#include "battle/rules/relics/HolyRelicDataService.h"

#include <algorithm>

#include "battle/rules/buffs/BuffPictures.h"
#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PresentationEvents.h"
#include "battle/rules/skills/CalcService.h"
#include "engine/kernel/Log.h"
#include "run/events/RelicEvents.h"
#include "run/events/StatusEvents.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_Player.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

using namespace Battlefield::Components;
using namespace Battlefield::Events;
using Type = HolyRelicCountType;

namespace {

std::size_t Place(Type type) {
    return static_cast<std::size_t>(type);
}

}  // namespace

HolyRelicDataService::HolyRelicDataService(EventBus& events) : events(events) {
    subscriptions +=
        events.Subscribe<struct UpdateDataContainer>([this](auto& latest) { UpdateDataContainer = latest; });
    subscriptions += events.Subscribe<RoleActionEvents>([this](const RoleActionEvents& reached) {
        if (!reached.Role || !reached.Role->Has<PlayerControlComponent>()) return;
        if (reached.TimePoint == TimePoints::RoundStart) IsPlayerRound = true;
        if (reached.TimePoint == TimePoints::RoundEnd) IsPlayerRound = false;
    });
}

void HolyRelicDataService::Inject(StageService& stage, HandCardService& cards, const CalcService& calc) {
    stageService = &stage;
    handCardService = &cards;
    calcService = &calc;
}

void HolyRelicDataService::InitCountData() {
    Counts.fill(0);
    Counts[Place(Type::Null)].reset();
    SetMaxTriggerCount(Type::LostPinTriggerCount, 5);
}

void HolyRelicDataService::InitCountData(Type type, int value) {
    Counts[Place(type)] = value;
}

void HolyRelicDataService::ClearOneRoundValue() {
    for (const auto type : {Type::OneRoundPlayAttackCardCount, Type::OneRoundPlaySkillCardCount,
                            Type::OneRoundPlayCurseCardCount, Type::OneRoundPlayCardCount})
        ClearValue(type);
    RoundDamageAddCorrection = 0;
    RoundShieldAddCorrection = 0;
    SendRelicCount(0, 0, true, true);
}

void HolyRelicDataService::ResetValueOnExitBattle() {
    Counts.fill({});
    MaxTriggerCount.fill({});
    RunningHolyRelic = nullptr;
    IsPlayerRound = false;
    IsRetainCost = false;
    RoundDamageAddCorrection = 0;
    RoundShieldAddCorrection = 0;
    BattleDamageAddCorrection = 0;
    BattleShieldAddCorrection = 0;
    UpdateDataContainer = {};
    stageService = nullptr;
    handCardService = nullptr;
    calcService = nullptr;
}

void HolyRelicDataService::ClearThisService() {
    Counts.fill({});
    MaxTriggerCount.fill({});
    RunningHolyRelic = nullptr;
    GoldCorrection = 0;
    CuringCorrection = 0;
    IsPlayerRound = false;
    IsRetainCost = false;
}

void HolyRelicDataService::AddValue(Type type, int value) {
    auto& count = Counts[Place(type)];
    count = count.value_or(0) + value;
}

void HolyRelicDataService::ClearValue(Type type) {
    InitCountData(type, 0);
}

int HolyRelicDataService::GetCountByType(Type type) const {
    if (const auto& count = Counts[Place(type)]) return *count;
    LogError(QLatin1String(InfoOf(type).NameOf(int(type))) + QStringLiteral("数据未收集"));
    return 0;
}

std::optional<int> HolyRelicDataService::GetMaxTriggerCount(Type type) const {
    return MaxTriggerCount[Place(type)];
}

void HolyRelicDataService::SetMaxTriggerCount(Type type, int count) {
    MaxTriggerCount[Place(type)] = count;
}

int HolyRelicDataService::GetHandCardCount() const {
    return handCardService ? int(handCardService->GetHandCards().size()) : 0;
}

int HolyRelicDataService::GetMatesCount() const {
    return stageService ? int(stageService->GetPartner().size()) : 0;
}

Battlefield::EntityList HolyRelicDataService::GetEntitiesByType(Entity* role, ActionTargetType type) const {
    if (!stageService || !role) return {};
    return stageService->GetEntitiesByType(*role, type);
}

void HolyRelicDataService::DrawCardAction(int number) {
    if (handCardService) handCardService->DrawCard(number);
}

void HolyRelicDataService::IncreaseCost(int value) {
    if (handCardService) handCardService->IncreaseCost(value);
}

void HolyRelicDataService::TakeBaseData(Entity& role, int value, SkillEffectType type) {
    auto& attr = role.Get<AttrComponent>();
    if (attr.CurrentHp == 0) return;  // a relic may answer the blow that was the last
    const int shield = attr.Shield;
    int hpChange = 0, shieldChange = 0;
    if (type == SkillEffectType::Shield) shieldChange = std::max(-shield, value);
    if (type == SkillEffectType::Damage) {
        shieldChange = -std::min(shield, value);
        hpChange = -std::clamp(value - shield, 0, attr.CurrentHp.Get());
    }
    attr.Shield = shield + shieldChange;
    if (type == SkillEffectType::Curing)
        hpChange = CalcService::Heal(role, value);
    else
        attr.CurrentHp = attr.CurrentHp + hpChange;
    Battlefield::Systems::ShowInTurn({attr.Position, {float(hpChange), float(shieldChange)}, attr.CurrentHp}, events);
}

void HolyRelicDataService::SendChangePrediction(Entity& role) {
    events.Publish(RoleRerollAi{&role});
}

void HolyRelicDataService::SendChangeStatusUI() {
    events.Publish(Events::StatusEventClass{Events::StatusEvent::Update});
}

void HolyRelicDataService::SendRelicCount(int changeCount, int maxCount, bool isRoundEndClear, bool endClear) {
    if (!endClear && !RunningHolyRelic) return;
    BG_HolyRelic* relic = endClear ? nullptr : RunningHolyRelic->f_Relic();
    events.Publish(Main::Events::HolyRelicCountEvent{relic, changeCount, maxCount, isRoundEndClear, endClear});
}

namespace HolyRelicRunend {

void ChangeHolyRelicCountLayer(BG_ActiveHolyRelic* relic, int changeNum) {
    if (!relic || !relic->f_Relic() || relic->f_Relic()->f_LastCount() == -1) return;
    if (relic->f_Layer() == 0 || relic->f_Layer() == -1) return;
    StatisticsService::RecordOnRelicTrigger(relic->f_Relic()->Id());
    relic->f_Layer(relic->f_Layer() + changeNum);
}

void ChangeHolyRelicDayLayer(int changeNum) {
    for (BG_ActiveHolyRelic* relic : BG_Player::GetEntity(0).f_ActiveHolyRelic())
        if (relic->f_Relic() && relic->f_Relic()->f_LastDay() != -1 && relic->f_Layer() != 0)
            relic->f_Layer(relic->f_Layer() + changeNum);
}

}  // namespace HolyRelicRunend

}  // namespace Tessaryn::Oathvane::Game::Project::Services
