#pragma once
#include <array>
#include <optional>

#include "battle/rules/events/TimePointEvents.h"
#include "battle/rules/relics/HolyRelicCountType.h"
#include "battle/rules/stage/StageService.h"
#include "engine/kernel/EventBus.h"
#include "run/team/RelicTotals.h"
#include "tables/BG_ActiveHolyRelic.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {
class CalcService;
class HandCardService;
}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services

namespace Tessaryn::Oathvane::Game::Project::Services {

using Battlefield::Services::CalcService;
using Battlefield::Services::HandCardService;
using Battlefield::Services::StageService;

/// What the trees of relics, combos and abilities know and may change: counts of this round and battle, whose round
/// it is, and what relics add to damage, shields, healing and gold.
///
/// It lives as long as the app. Outside a battle its counts are 0, its lists are empty and its actions do nothing.
class HolyRelicDataService : public RelicTotals {
public:
    explicit HolyRelicDataService(EventBus& events);

    // --- What relics add. Formulas and rewards read these; trees change them.

    int RoundDamageAddCorrection = 0;
    int RoundShieldAddCorrection = 0;
    int BattleDamageAddCorrection = 0;
    int BattleShieldAddCorrection = 0;
    bool IsRetainCost = false;  ///< energy that is left stays for the next round
    bool IsPlayerRound = false;

    /// The relic whose tree is running; nothing when none is.
    BG_ActiveHolyRelic* RunningHolyRelic = nullptr;
    /// The latest moment of the battle, and whose it was.
    Battlefield::Events::UpdateDataContainer UpdateDataContainer;

    // --- A battle from its first round to its end

    void Inject(StageService& stageService, HandCardService& handCardService, const CalcService& calcService);
    void InitCountData();
    void InitCountData(HolyRelicCountType type, int value);
    void ClearOneRoundValue();
    void ResetValueOnExitBattle();
    /// A run begins or goes on: whatever relics added is void.
    void ClearThisService();

    // --- Counts

    void AddValue(HolyRelicCountType type, int value);
    void ClearValue(HolyRelicCountType type);
    int GetCountByType(HolyRelicCountType type) const;
    /// How often something may happen in a battle; nothing when no budget was set.
    std::optional<int> GetMaxTriggerCount(HolyRelicCountType type) const;
    void SetMaxTriggerCount(HolyRelicCountType type, int count);

    int GetHandCardCount() const;
    int GetMatesCount() const;
    Battlefield::EntityList GetEntitiesByType(Entity* role, ActionTargetType type) const;
    /// Nothing outside battle.
    HandCardService* Cards() const { return handCardService; }
    const CalcService* Calc() const { return calcService; }

    // --- What trees do

    void DrawCardAction(int number);
    void IncreaseCost(int value);
    /// Changes hit points or shield as they are, without buffs.
    void TakeBaseData(Entity& role, int value, SkillEffectType type);
    void SendChangePrediction(Entity& role);
    void SendChangeStatusUI();
    /// Tells the strip of relics how far the running relic has counted.
    void SendRelicCount(int changeCount, int maxCount, bool isRoundEndClear, bool endClear);

private:
    static constexpr std::size_t CountTypes = 14;
    using Table = std::array<std::optional<int>, CountTypes>;

    EventBus& events;
    StageService* stageService = nullptr;
    HandCardService* handCardService = nullptr;
    const CalcService* calcService = nullptr;
    Table Counts;
    Table MaxTriggerCount;
    Subscriptions subscriptions;
};

/// What relics will do for the whole app, if anything.
class HolyRelicService {};

/// How relics wear out: by uses or by days. At 0 one is used up.
namespace HolyRelicRunend {

void ChangeHolyRelicCountLayer(BG_ActiveHolyRelic* relic, int changeNum);
void ChangeHolyRelicDayLayer(int changeNum);

}  // namespace HolyRelicRunend

}  // namespace Tessaryn::Oathvane::Game::Project::Services
