#include "menus/alerts/AlertSystem.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

using Events::AlertEvents;
using Events::AlertType;

AlertSystem::AlertSystem(EventBus& events, FrameLoop& loop, UIManager& uiManager, AddressableAssetPool& pool)
    : events(events), loop(loop), uiManager(uiManager), pool(pool) {}

void AlertSystem::StartSystem() {
    subscriptions += events.Subscribe<AlertEvents>([this](AlertEvents& toast) {
        if (toast.type == AlertType::Queue) return Enqueue(toast);
        nextFrame.End();  // the queue goes on after this one
        Show(toast);
    });
    subscriptions += events.Subscribe<Events::Alert>([this](Events::Alert&) {
        // Not the background's own opacity, which the sequence goes on to change.
        if (activeUnit) activeUnit->Player->Item().setOpacity(0);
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
    ShowNextSoon();
}

void AlertSystem::ShowNextSoon() {
    nextFrame = loop.After(0, [this] { ShowNext(); });
}

void AlertSystem::ShowNext() {
    if (alertEventsQueue.empty() || isShowingQueued) return;
    // Behind the loading screen nobody would read it.
    if (const Node* loading = uiManager.ProjectCanvas->Find(QStringLiteral("LoadingImg")); loading->IsActive())
        return ShowNextSoon();
    const AlertEvents next = std::move(alertEventsQueue.front());
    alertEventsQueue.pop_front();
    Show(next);
}

void AlertSystem::Show(const AlertEvents& toast) {
    if (!HasWidgets()) {
        if (toast.MessageCompletedCallBack) toast.MessageCompletedCallBack();
        return ShowNext();
    }
    pop.Player->Stop();
    fade.Player->Stop();
    const auto interrupted = std::exchange(completedCallBack, toast.MessageCompletedCallBack);

    activeUnit = toast.type == AlertType::Fade ? &fade : &pop;
    isShowingQueued = toast.type == AlertType::Queue;
    for (AlertUnit* unit : {&pop, &fade})
        if (unit != activeUnit) unit->BG->setOpacity(0);
    activeUnit->Message->setText(toast.Message);
    activeUnit->Player->Item().setProperty("atTop", toast.isAtTop);
    activeUnit->Player->Item().setOpacity(1);
    activeUnit->Player->Play();
    // Last, since it may show a toast of its own.
    if (interrupted) interrupted();
}

void AlertSystem::Ended() {
    isShowingQueued = false;
    if (const auto told = std::exchange(completedCallBack, nullptr)) told();
    // The callback may have shown another toast already.
    if (!pop.Player->IsPlaying() && !fade.Player->IsPlaying()) ShowNext();
}

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
