#include "battle/rules/rounds/RoundSystem.h"

#include "battle/rules/RoleText.h"
#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/events/Tell.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Components;
using namespace Events;
using Enums::RoundPhase;

RoundSystem::RoundSystem(EventBus& events, FrameLoop& loop, Tasks& tasks, AnimationMessageSystem& queue,
                         Services::StageService& stageService, Services::HandCardService& handCardService)
    : events(events),
      loop(loop),
      tasks(tasks),
      queue(queue),
      stageService(stageService),
      handCardService(handCardService) {}

void RoundSystem::StartSystem() {
    subscriptions += events.Subscribe<AnimationQueueFinish>([this](const AnimationQueueFinish&) {
        if (stageService.GetPhase() == RoundPhase::OtherTurnsOver) Tell(events, RoundUpdate{true});
    });
    subscriptions += events.Subscribe<RoundUpdate>([this](const RoundUpdate& round) {
        if (!stageService.IsInCombat()) return;
        if (round.IsPlayerRound)
            BeginPlayersRound();
        else
            tasks.Run(TakeOtherTurns());
    });
    subscriptions +=
        events.Subscribe<RoleActionEventsRequest>([this](const RoleActionEventsRequest& request) { HandOn(request); });
    subscriptions += events.Subscribe<BattleUIEvents>([this](const BattleUIEvents& event) {
        if (event.BattleUIEnevt == Enums::BattleUIEvent::RoundEnd) EndPlayersRound();
    });
}

void RoundSystem::StopSystem() {
    LogInfo(QStringLiteral(" OVER "));
    subscriptions.End();
}

void RoundSystem::HandOn(const RoleActionEventsRequest& request) {
    if (!stageService.GetStage()) return;
    const auto [role, timePoint] = request;
    if (timePoint == TimePoints::RoundEnd) ended = role;
    events.Publish(UpdateDataContainer{role, timePoint});
    events.Publish(Project::Events::HolyRelicTimeEvent{role, timePoint});
    events.Publish(RoleActionEvents{role, timePoint});
}

void RoundSystem::Announce(Enums::BattleUIEvent banner, const char* producer) {
    Tell(events, AnimationMessage{[this, banner](AnimationTicket) { events.Publish(BattleUIEvents{banner}); },
                                  Enums::AnimationMsgType::Synchronization, producer});
}

void RoundSystem::BeginPlayersRound() {
    stageService.Enter(RoundPhase::PlayersRoundAnnounced);
    Announce(Enums::BattleUIEvent::OurRoundReport, "the banner of the player's round");
    Tell(events, RoleActionEventsRequest{stageService.GetPlayer(), TimePoints::CampRoundStart});
}

void RoundSystem::EndPlayersRound() {
    Tell(events, RoleActionEventsRequest{stageService.GetPlayer(), TimePoints::RoundEnd});
    handCardService.DisAllHandCards(true);
    Tell(events, RoundUpdate{false});
}

Task<> RoundSystem::TakeOtherTurns() {
    stageService.Enter(RoundPhase::OtherTurns);
    bool isEnemiesTurn = false;
    // What the player's end of turn still has to clear belongs to the player's round.
    co_await loop.NextFrame();
    Entity* role = FirstLiving(2);
    while (stageService.IsInCombat()) {
        if (!role || role->Has<PlayerControlComponent>()) co_return EndOtherTurns();
        if (role->Has<EnemyComponent>() && !isEnemiesTurn) {
            isEnemiesTurn = true;
            Announce(Enums::BattleUIEvent::EnemyRoundReport, "the banner of the enemies' round");
            Tell(events, RoleActionEventsRequest{role, TimePoints::CampRoundStart});
            co_await loop.Frames(2);
            if (!stageService.IsInCombat()) co_return;
            const auto& attr = role->Get<AttrComponent>();
            if (attr.CurrentHp == 0) {
                role = FirstLiving(attr.Position);
                continue;
            }
        }
        const int next = role->Get<AttrComponent>().Position + 1;
        TakeTurn(*role);
        co_await loop.Frames(2);
        role = FirstLiving(next);
    }
}

/// A fault may cost the role its turn, but the turn ends all the same.
void RoundSystem::TakeTurn(Entity& role) {
    ended = nullptr;
    const auto ofWhom = [&] { return QStringLiteral("the turn of ") + ToText(RoleText{&role}); };
    if (!Attempt(ofWhom,
                 [&] {
                     events.Publish(RoleActionEventsRequest{&role, TimePoints::RoundStart});
                 }) &&
        ended != &role)
        Tell(events, RoleActionEventsRequest{&role, TimePoints::RoundEnd});
}

void RoundSystem::EndOtherTurns() {
    stageService.Enter(RoundPhase::OtherTurnsOver);
    if (queue.IsIdle()) Tell(events, RoundUpdate{true});
}

Entity* RoundSystem::FirstLiving(int position) const {
    constexpr int positions = PredictionTable::Positions;
    const EntityList& roles = stageService.GetAllRoles();
    for (int i = 0; i < positions; ++i) {
        const int place = (position - 1 + i) % positions + 1;
        for (Entity* role : roles) {
            const auto& attr = role->Get<AttrComponent>();
            if (attr.Position == place && attr.CurrentHp > 0) return role;
        }
    }
    return nullptr;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
