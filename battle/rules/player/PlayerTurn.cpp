#include "battle/rules/player/PlayerTurn.h"

#include "battle/rules/buffs/BuffPictures.h"
#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PlayerEvents.h"
#include "battle/rules/events/Tell.h"
#include "battle/rules/relics/HolyRelicDataService.h"
#include "run/Run.h"
#include "run/days/Chapters.h"
#include "run/events/StoryEvents.h"
#include "run/profile/CultivateService.h"
#include "run/profile/StatisticsService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using namespace Components;
using namespace Events;
using Enums::BattleUIEvent;
using Enums::ReportType;
using Enums::RoundPhase;
using Enums::StageState;
using Project::Events::HolyRelicTimeEvent;
using Project::Events::StartStory;
using Project::Services::HolyRelicCountType;
using Project::Services::StatisticsService;

namespace {
constexpr int CardsOfARound = 5;
}  // namespace

PlayerTurn::PlayerTurn(EventBus& events, FrameLoop& loop, Tasks& tasks, Systems::AnimationMessageSystem& queue,
                       RoleService& roleService, StageService& stageService, HandCardService& handCardService,
                       CalcService& calcService, HolyRelicDataService& holyRelicDataService,
                       CultivateService& cultivateService, RageGauge& gauge, UltimateService& ultimateService)
    : events(events),
      loop(loop),
      tasks(tasks),
      queue(queue),
      roleService(roleService),
      stageService(stageService),
      handCardService(handCardService),
      calcService(calcService),
      holyRelicDataService(holyRelicDataService),
      cultivateService(cultivateService),
      gauge(gauge),
      ultimateService(ultimateService) {}

void PlayerTurn::Forget() {
    static_cast<TurnsOfBattle&>(*this) = {};
}

void PlayerTurn::Begin() {
    gauge.BeginBattle(roleService.GetPlayer()->Get<UltimateComponent>().Rage);
    cultivateService.FirstDamageAdd = cultivateService.GetTalentEffect(TalentType::Extra_Damage);
    StatisticsService::RecordOnBattleStart(Run::Stage().f_CurStage());

    if (subscriptions.IsEmpty()) Listen();
}

void PlayerTurn::Listen() {
    subscriptions += events.Subscribe<UpdateDataContainer>([this](const UpdateDataContainer& moment) {
        if (moment.TimePoint == TimePoints::RoundStart && moment.Role && moment.Role == roleService.GetPlayer())
            CountRound();
    });
    subscriptions +=
        events.Subscribe<StageActionEvent>([this](const StageActionEvent& event) { OnStageAction(event.stageAction); });
    subscriptions += events.Subscribe<BattleUIEvents>([this](const BattleUIEvents& event) {
        if (event.BattleUIEnevt == BattleUIEvent::OurRoundReport) ShowBanner(ReportType::OurRound);
        if (event.BattleUIEnevt == BattleUIEvent::EnemyRoundReport) ShowBanner(ReportType::EnemyRound);
        if (event.BattleUIEnevt != BattleUIEvent::Over) return;
        gauge.EndRound();  // there is nobody left for an ultimate
        tasks.Run(FinishBattle());
    });
    subscriptions +=
        events.Subscribe<ReportOverEvents>([this](const ReportOverEvents& over) { AfterBanner(over.reportType); });
}

// --- The start of the battle

void PlayerTurn::OnStageAction(Enums::StageActions action) {
    // Without its stories a battle can still be fought.
    if (action == Enums::StageActions::Init &&
        Attempt([] { return QStringLiteral("the stories before the battle"); },
                [&] { events.Publish(StartStory{StoryTriggerPoint::InBattle}); }))
        return;
    // The stories after a victory end in the same way.
    if (!std::exchange(battleStart, true)) BeginBattle();
}

void PlayerTurn::BeginBattle() {
    WatchOver();
    Tell(events, BattleBegins{});
    holyRelicDataService.Inject(stageService, handCardService, calcService);
    holyRelicDataService.InitCountData();
    Tell(events, UpdateInitAnimation{});
    Tell(events, HolyRelicTimeEvent{roleService.GetPlayer(), TimePoints::BattleStart});
    Tell(events, RoundUpdate{true});
}

// --- When something has failed

/// Somebody always has the turn or is being shown, and a result always leads on. When nothing of that has happened for
/// a second, a fault has swallowed what should have come next.
void PlayerTurn::WatchOver() {
    if (isResultTold) return;
    patience = loop.After(1, [this] { WatchOver(); });
    const bool othersAct = stageService.GetPhase() == RoundPhase::OtherTurns;
    if (!queue.IsIdle() || IsOpen() || othersAct) return stoodStillAfter.reset();
    if (stoodStillAfter == queue.LastStarted()) GoOn();
    stoodStillAfter = queue.LastStarted();
}

void PlayerTurn::GoOn() {
    LogError(QStringLiteral("the battle stood still in round %1").arg(RoundCount));
    if (IsOver) return result == ReportType::BattleVictory ? tasks.Run(FinishVictory()) : FinishDefeat();
    if (!stageService.IsInCombat()) return tasks.Run(FinishBattle());
    const RoundPhase phase = stageService.GetPhase();
    if (phase == RoundPhase::PlayersRoundAnnounced) return BeginRound();
    Tell(events, RoundUpdate{phase != RoundPhase::PlayersTurnEnds});
}

void PlayerTurn::CountRound() {
    ++RoundCount;
    holyRelicDataService.AddValue(HolyRelicCountType::RoundCount, 1);
    StatisticsService::RecordBattleRound();
}

// --- Banners

void PlayerTurn::ShowBanner(ReportType type) {
    banner = queue.LastStarted();
    events.Publish(ShowReport{type});
}

/// Leads on to what the banner has announced.
void PlayerTurn::AfterBanner(ReportType type) {
    const AnimationTicket shown = banner;
    if (type == ReportType::BattleVictory) return tasks.Run(AfterVictory(shown));
    Attempt([] { return QStringLiteral("what a banner has announced"); },
            [&] {
                if (type == ReportType::OurRound) BeginRound();
                if (type == ReportType::BattleDefeated) FinishDefeat();
            });
    events.Publish(AnimationComplete{shown});
}

Task<> PlayerTurn::AfterVictory(AnimationTicket shown) {
    co_await FinishVictory();
    events.Publish(AnimationComplete{shown});
}

// --- The player's round

void PlayerTurn::BeginRound() {
    if (!stageService.IsInCombat()) return;
    Attempt([] { return QStringLiteral("the cards of a round"); },
            [&] {
                const BG_Quest* quest = Run::Stage().f_CurQuest();
                if (RoundCount == 1 && quest)
                    DrawFirstHand(*quest);
                else
                    handCardService.DrawCard(CardsOfARound, true);
            });
    handCardService.RecoverCost();
    Attempt([] { return QStringLiteral("the rage of a round"); }, [&] { gauge.BeginRound(); });
    ultimateService.EndRedirections();
    stageService.Enter(RoundPhase::PlayersTurn);
    Tell(events, PlayerRoundBegins{RoundCount});
}

void PlayerTurn::DrawFirstHand(const BG_Quest& quest) {
    int cards = CardsOfARound;
    if (quest.f_QuestLevel() == Run::BossQuest) {
        cards += static_cast<int>(cultivateService.GetTalentEffect(TalentType::Boss_ExtraDraw));
        StrengthenForBoss();
    } else if (quest.f_QuestLevel() == Run::EliteQuest) {
        cards += static_cast<int>(cultivateService.GetTalentEffect(TalentType::Elite_ExtraDraw));
    }
    if (cultivateService.HasTalent(TalentType::Doctor_ExtraEnergy) && Run::Player().f_IsCampCure()) {
        handCardService.IncreaseCost(1);
        Run::Player().f_IsCampCure(false);
    }
    handCardService.DrawCard(cards, true);
}

void PlayerTurn::StrengthenForBoss() {
    handCardService.IncreaseCost(static_cast<int>(cultivateService.GetTalentEffect(TalentType::Boss_ExtraEnergy)));
    const int heal = static_cast<int>(cultivateService.GetTalentEffect(TalentType::Boss_FirstRoundHeal));
    const int shield = static_cast<int>(cultivateService.GetTalentEffect(TalentType::Boss_ExtraShield));
    const EntityList side = stageService.GetMates();
    if (heal != 0)
        for (Entity* role : side) {
            auto& attr = role->Get<AttrComponent>();
            attr.CurrentHp = attr.CurrentHp + heal;
            Systems::ShowInTurn({attr.Position, {}, attr.CurrentHp}, events);
        }
    if (shield != 0)
        for (Entity* role : side) {
            auto& attr = role->Get<AttrComponent>();
            attr.Shield = attr.Shield + shield;
            Systems::ShowInTurn({attr.Position, {0, float(shield)}}, events);
        }
}

void PlayerTurn::End() {
    if (!IsOpen()) return;
    stageService.Enter(RoundPhase::PlayersTurnEnds);
    Tell(events, BattleUIEvents{BattleUIEvent::RoundEnd});
    Entity& player = *roleService.GetPlayer();
    player.Get<PlayerControlComponent>().SuckBlood = false;
    player.Get<HolyRelicComponent>().CostCorrection = 0;
    Attempt([] { return QStringLiteral("the rage at a round's end"); }, [&] { gauge.EndRound(); });
    holyRelicDataService.ClearOneRoundValue();
    if (!holyRelicDataService.IsRetainCost) handCardService.ResetCost();
    events.Publish(PlayerRoundEnds{});
}

// --- The end of the battle

Task<> PlayerTurn::FinishBattle() {
    if (std::exchange(IsOver, true)) co_return;
    co_await loop.Until([this] { return !queue.GetPlayingState(); });
    co_await loop.Frames(10);
    Entity* stage = stageService.GetStage();
    if (!stage || stageService.IsInCombat()) co_return;
    const bool isVictory = stage->Get<StageInfoComponent>().StageState == StageState::Victory;
    if (isVictory) Tell(events, HolyRelicTimeEvent{roleService.GetPlayer(), TimePoints::BattleEnd});
    result = isVictory ? ReportType::BattleVictory : ReportType::BattleDefeated;
    Tell(events, AnimationMessage{[this](AnimationTicket) { ShowBanner(result); },
                                  Enums::AnimationMsgType::Synchronization, "the banner of the result"});
    stage->Remove<StageInfoComponent>();
}

Task<> PlayerTurn::FinishVictory() {
    if (std::exchange(isResultTold, true)) co_return;
    co_await loop.Seconds(1);
    BG_Stage& stage = Run::Stage();
    if (BG_Quest* quest = stage.f_CurQuest()) stage.f_CompletedQuest_Add(quest);
    const bool goesOn = Run::DayAt(Run::BasicData().f_Date() + 1);
    if (goesOn) {
        Attempt([] { return QStringLiteral("the healing after a victory"); }, [&] { HealAfterVictory(); });
        RecordEnd();
    }
    Tell(events, BattleEnds{true, !goesOn});
    Tell(events, StartStory{StoryTriggerPoint::OutBattle});
    if (!goesOn) Tell(events, BattleUIEvents{BattleUIEvent::BattleVictory});
}

void PlayerTurn::RecordEnd() {
    Attempt([] { return QStringLiteral("the record of the battle"); },
            [&] {
                const auto record = [](const BGId& id, const Entity& role) {
                    StatisticsService::RecordOnBattleEnd(id, role.Get<AttrComponent>().CurrentHp);
                };
                if (const Entity* player = roleService.GetPlayer())
                    record(Run::BasicData().f_MainRole()->Id(), *player);
                for (const Entity* partner : roleService.GetPartners())
                    if (const BG_Mates* mate = partner->Get<AttrComponent>().Mate) record(mate->Id(), *partner);
            });
}

void PlayerTurn::HealAfterVictory() {
    const int heal = static_cast<int>(cultivateService.GetTalentEffect(TalentType::BattleEnd_Heal));
    auto& attr = roleService.GetPlayer()->Get<AttrComponent>();
    if (heal == 0 || 2 * attr.CurrentHp >= attr.MaxHp) return;
    attr.CurrentHp = attr.CurrentHp + heal;
    Run::BasicData().f_CurHp(attr.CurrentHp);
}

void PlayerTurn::FinishDefeat() {
    if (std::exchange(isResultTold, true)) return;
    RecordEnd();
    Tell(events, BattleEnds{false, false});
    Tell(events, BattleUIEvents{BattleUIEvent::BattleDefeated});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
