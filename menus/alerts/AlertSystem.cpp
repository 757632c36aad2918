#include "menus/alerts/AlertSystem.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

using Events::AlertEvents;
using Events::AlertType;

AlertSystem::AlertSystem(EventBus& events, FrameLoop& loop, UIManager& uiManager, AddressableAssetPool& pool)
    : events(events), loop(loop), uiManager(uiManager), pool(pool) {}

void AlertSystem::StartSystem() {
    subscriptions += events.Subscribe<AlertEvents>([this](AlertEvents& toast) {
        if (toast.type == AlertType::Queue)
            Enqueue(toast);
        else
            Show(toast);
    });
    subscriptions += events.Subscribe<Events::Alert>([this](Events::Alert&) {
        if (activeUnit) activeUnit->BG->setOpacity(0);
    });
}

void AlertSystem::StopSystem() {
    subscriptions.Empty();
    nextFrame.End();
}

bool AlertSystem::HasWidgets() {
    if (pop.Player) return true;
    Node* widgets = pool.TakeNow(QStringLiteral("AlertSystem.prefab"), uiManager.ProjectCanvas);
    if (!widgets) return false;
    for (const auto& [unit, name] : {std::pair(&pop, "AlertPop"), std::pair(&fade, "AlertFade")}) {
        Node& part = widgets->Get(QLatin1String(name));
        unit->Message = &part.Get<Text>("BG/Text");
        unit->BG = &part.Get("BG").Item();
        unit->Player = &part.Get<FeedbackPlayer>({});
        subscriptions += unit->Player->OnEnd([this] { Ended(); });
    }
    return true;
}

void AlertSystem::Enqueue(AlertEvents toast) {
    alertEventsQueue.push_back(std::move(toast));
    if (alertEventsQueue.size() > 1 || isShowingQueued) return;
    nextFrame = loop.After(0, [this] { ShowNext(); });
}

void AlertSystem::ShowNext() {
    if (alertEventsQueue.empty() || isShowingQueued) return;
    const AlertEvents next = std::move(alertEventsQueue.front());
    alertEventsQueue.pop_front();
    Show(next);
}

void AlertSystem::Show(const AlertEvents& toast) {
    if (!HasWidgets()) {
        if (toast.MessageCompletedCallBack) toast.MessageCompletedCallBack();
        return;
    }
    pop.Player->Stop();
    fade.Player->Stop();
    TellEnd();

    activeUnit = toast.type == AlertType::Fade ? &fade : &pop;
    isShowingQueued = toast.type == AlertType::Queue;
    completedCallBack = toast.MessageCompletedCallBack;
    for (AlertUnit* unit : {&pop, &fade})
        if (unit != activeUnit) unit->BG->setOpacity(0);
    activeUnit->Message->setText(toast.Message);
    activeUnit->Player->Play();
}

void AlertSystem::Ended() {
    isShowingQueued = false;
    TellEnd();
    // The callback may have shown another toast already.
    if (!pop.Player->IsPlaying() && !fade.Player->IsPlaying()) ShowNext();
}

void AlertSystem::TellEnd() {
    if (const auto told = std::exchange(completedCallBack, nullptr)) told();
}

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
