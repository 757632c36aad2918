#pragma once
#include <optional>

#include "battle/rules/BattleMemory.h"
#include "battle/rules/events/PresentationEvents.h"
#include "battle/rules/player/UltimateService.h"
#include "battle/rules/rounds/AnimationMessageSystem.h"
#include "battle/rules/skills/CalcService.h"
#include "battle/rules/stage/StageService.h"
#include "tables/BG_Quest.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// How far a battle has come for its player.
struct TurnsOfBattle {
    int RoundCount = 0;
    bool battleStart = false;
    bool IsOver = false;
    Enums::ReportType result = Enums::ReportType::BattleVictory;
    bool isResultTold = false;
    std::optional<Events::AnimationTicket> stoodStillAfter;  ///< the last thing shown when nothing went on
    Subscription patience;
    Events::AnimationTicket banner = 0;
};

/// The player's side of the rounds: starts the battle once its stories are told, gives the player cards, energy and
/// rage when the banner of a round has gone, ends the round, and sees the battle to its end.
class PlayerTurn : public BattleMemory, private TurnsOfBattle {
public:
    PlayerTurn(EventBus& events, FrameLoop& loop, Tasks& tasks, Systems::AnimationMessageSystem& queue,
               RoleService& roleService, StageService& stageService, HandCardService& handCardService,
               CalcService& calcService, HolyRelicDataService& holyRelicDataService, CultivateService& cultivateService,
               RageGauge& gauge, UltimateService& ultimateService);

    void Forget() override;

    /// Whoever shows the battle is ready for it. Once, before the battle is told to begin.
    void Begin();

    /// The player has finished. Nothing happens while it is not the player's turn.
    void End();

    bool IsOpen() const { return stageService.IsPlayersTurn(); }
    /// The player's rounds so far, the running one included.
    int GetRoundCount() const { return RoundCount; }

private:
    void Listen();
    void OnStageAction(Enums::StageActions action);
    void BeginBattle();
    void WatchOver();
    void GoOn();
    void CountRound();
    void ShowBanner(Enums::ReportType type);
    void AfterBanner(Enums::ReportType type);
    Task<> AfterVictory(Events::AnimationTicket shown);
    void BeginRound();
    void DrawFirstHand(const BG_Quest& quest);
    void StrengthenForBoss();
    Task<> FinishVictory();
    void HealAfterVictory();
    void RecordEnd();
    void FinishDefeat();
    Task<> FinishBattle();

    EventBus& events;
    FrameLoop& loop;
    Tasks& tasks;
    Systems::AnimationMessageSystem& queue;
    RoleService& roleService;
    StageService& stageService;
    HandCardService& handCardService;
    CalcService& calcService;
    HolyRelicDataService& holyRelicDataService;
    CultivateService& cultivateService;
    RageGauge& gauge;
    UltimateService& ultimateService;

    Subscriptions subscriptions;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
