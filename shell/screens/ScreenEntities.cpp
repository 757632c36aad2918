#include "shell/screens/ScreenEntities.h"

#include <algorithm>

#include "shell/ScreenComponents.h"

namespace Tessaryn {

namespace {

bool IsSetUp(const Entity& screen) {
    return screen.Has<ViewReadyComponent>();
}

}  // namespace

void UIShowedEvent::Tell(EventText& text) const {
    text("UI", ScreenEntities::NameOf(UI))("NewUI", NewUI);
}
void UIHidedEvent::Tell(EventText& text) const {
    text("UI", ScreenEntities::NameOf(UI));
}
void UIRemovedEvent::Tell(EventText& text) const {
    text("UI", ScreenEntities::NameOf(UI));
}

ScreenEntities::ScreenEntities(EntityDatabase& database, EventBus& events, FrameLoop& loop)
    : screens(database.GetCollection(0)),
      events(events),
      loop(loop),
      uiGroup(database.Watch(GroupRule::Of<UIComponent>())) {
    leaving = uiGroup->Leaving.Add([this](Entity& screen) { Forget(screen); });
}

QString ScreenEntities::NameOf(const Entity* screen) {
    return screen ? screen->Get<UIComponent>().UIName : QString();
}

Node* ScreenEntities::ObjectOf(const Entity* screen) {
    return screen ? screen->Get<ViewComponent>().View.data() : nullptr;
}

// ---------------------------------------------------------------- making and finding

Entity& ScreenEntities::CreateUI(const DialogUIBlueprint& blueprint) {
    Entity& screen = screens.Create();
    blueprint.Apply(screen);
    return screen;
}

Entity& ScreenEntities::CreateUI(Entity& screen) {
    events.Publish(UIShowedEvent{&screen, true});
    return screen;
}

Entity* ScreenEntities::GetUI(const QString& name) const {
    if (name.isEmpty()) return nullptr;
    for (Entity* screen : uiGroup->Members()) {
        const auto& identity = screen->Get<UIComponent>();
        if (identity.UIName == name && !identity.IsRemoving) return screen;
    }
    return nullptr;
}

bool ScreenEntities::AreAllSetUp() const {
    const auto all = uiGroup->Members();
    return std::all_of(all.begin(), all.end(), [](const Entity* screen) { return IsSetUp(*screen); });
}

// ---------------------------------------------------------------- hiding

struct ScreenEntities::PendingHide {
    Entity* screen;  // none when it is over
};

void ScreenEntities::HideUI(Entity* screen) {
    if (!screen || !screen->IsAlive()) return;
    auto pending = std::make_shared<PendingHide>(PendingHide{screen});
    pendingHides.push_back(pending);
    tasks.Run(HideLater(std::move(pending)));
}

Task<> ScreenEntities::HideLater(std::shared_ptr<PendingHide> pending) {
    const auto isReady = [pending] { return !pending->screen || IsSetUp(*pending->screen); };
    co_await loop.Until(isReady);
    if (pending->screen) FinishHide(*pending->screen);
}

void ScreenEntities::FinishHide(Entity& screen) {
    const auto asked = std::erase_if(pendingHides, [&](const auto& pending) {
        if (pending->screen != &screen) return false;
        pending->screen = nullptr;
        return true;
    });
    Node* object = ObjectOf(&screen);
    if (!asked || !object || !object->IsActive()) return;
    object->SetActive(false);
    events.Publish(UIHidedEvent{&screen});
    // Its out-animation stands still from now on.
    if (screen.IsAlive() && screen.Get<UIComponent>().IsRemoving) RemoveUIEntity(screen);
}

// ---------------------------------------------------------------- removing

void ScreenEntities::RemoveUI(Entity* screen) {
    if (!screen || !screen->IsAlive()) return;
    auto& identity = screen->Get<UIComponent>();
    if (identity.IsRemoving) return;
    identity.IsRemoving = true;
    Closing(*screen);
    const Node* object = ObjectOf(screen);
    auto* animate = screen->Find<UIAnimateComponent>();
    if (!animate || !object || !object->IsShown()) return RemoveUIEntity(*screen);

    closing[screen] = identity.UIDestroyed.Subscribe([this, screen](bool gone) {
        if (gone) RemoveUIEntity(*screen);
    });
    animate->PlayOut = true;
}

void ScreenEntities::RemoveUIEntity(Entity& screen) {
    if (!screen.IsAlive()) return;
    if (auto* dialog = screen.Find<DialogComponent>(); dialog && dialog->Close) std::exchange(dialog->Close, nullptr)();
    events.Publish(UIRemovedEvent{&screen});
    screens.Remove(screen);
}

void ScreenEntities::RemoveAllUI() {
    for (Entity* screen : uiGroup->Members()) RemoveUIEntity(*screen);
}

void ScreenEntities::Forget(Entity& screen) {
    for (const auto& pending : pendingHides)
        if (pending->screen == &screen) pending->screen = nullptr;
    std::erase_if(pendingHides, [](const auto& pending) { return !pending->screen; });
    closing.erase(&screen);
    loop.AtDeletion([this] { screens.ForgetRemoved(); });
}

}  // namespace Tessaryn
