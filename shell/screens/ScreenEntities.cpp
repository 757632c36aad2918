#include "shell/screens/ScreenEntities.h"

#include <algorithm>

namespace Tessaryn {

namespace {

constexpr double LongestPreparation = 1;  // most screens never say that they are complete

/// One that has no object yet, since it waits for its turn, counts as well.
bool IsSetUp(const Entity& screen) {
    return screen.Has<ViewReadyComponent>() || !screen.Has<ViewComponent>();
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
void UISequenceShowEvent::Tell(EventText& text) const {
    text("UI", ScreenEntities::NameOf(UI));
}
void UISequenceRemovedEvent::Tell(EventText& text) const {
    text("UI", ScreenEntities::NameOf(UI));
}

ScreenEntities::ScreenEntities(EntityDatabase& database, EventBus& events, FrameLoop& loop)
    : screens(database.GetCollection(0)),
      database(database),
      events(events),
      loop(loop),
      uiGroup(database.Watch(GroupRule::Of<UIComponent>())) {
    subscriptions += uiGroup->Leaving.Add([this](Entity& screen) { Forget(screen); });
}

QString ScreenEntities::NameOf(const Entity* screen) {
    return screen ? screen->Get<UIComponent>().UIName : QString();
}

Node* ScreenEntities::ObjectOf(const Entity* screen) {
    const ViewComponent* view = screen ? screen->Find<ViewComponent>() : nullptr;
    return view ? view->View.data() : nullptr;
}

// ---------------------------------------------------------------- making and finding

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

Task<Entity*> ScreenEntities::UntilReady(Entity& screen) {
    bool isGone = !screen.IsAlive();
    const Subscription going = Gone.Add([&](Entity& one) { isGone |= &one == &screen; });
    const auto isOver = [&] { return isGone || IsSetUp(screen); };
    co_await loop.Until(isOver);
    co_return isGone ? nullptr : &screen;
}

// ---------------------------------------------------------------- hiding and showing

/// To hide a screen, or to show it.
struct ScreenEntities::Wish {
    Entity* screen;  // none when it is over
    bool shows;
    bool notExcept;
    bool prepares = false;

    bool Concerns() const {
        return !screen->Has<UITabComponent>() && (notExcept || screen->Get<UIComponent>().UIName != Waiting);
    }
    bool IsReady() const { return !screen || IsSetUp(*screen); }
};

std::shared_ptr<ScreenEntities::Wish> ScreenEntities::Ask(Entity* screen, bool shows, bool notExcept) {
    return wishes.emplace_back(std::make_shared<Wish>(Wish{screen, shows, notExcept}));
}

void ScreenEntities::HideUI(Entity* screen, bool notExcept) {
    if (screen && screen->IsAlive()) tasks.Run(HideLater(Ask(screen, false, notExcept)));
}

void ScreenEntities::ShowUI(Entity* screen, bool notExcept) {
    if (screen && screen->IsAlive()) tasks.Run(ShowLater(Ask(screen, true, notExcept)));
}

Task<> ScreenEntities::HideLater(std::shared_ptr<Wish> wish) {
    const auto isReady = [wish] { return wish->IsReady(); };
    co_await loop.Until(isReady);
    if (wish->screen) FinishHide(*wish->screen);
}

Task<> ScreenEntities::ShowLater(std::shared_ptr<Wish> wish) {
    const auto isReady = [wish] { return wish->IsReady(); };
    co_await loop.Until(isReady);
    std::erase(wishes, wish);
    Node* object = ObjectOf(wish->screen);
    if (!object || object->IsActive() || !wish->Concerns()) co_return;
    object->SetActive(true);
    events.Publish(UIShowedEvent{wish->screen, false});
}

void ScreenEntities::FinishHide(Entity& screen) {
    bool isAsked = false;
    std::erase_if(wishes, [&](const auto& wish) {
        if (wish->screen != &screen || wish->shows) return false;
        isAsked |= wish->Concerns();
        wish->screen = nullptr;
        return true;
    });
    Node* object = ObjectOf(&screen);
    if (!isAsked || !object || !object->IsActive()) return;
    object->SetActive(false);
    events.Publish(UIHidedEvent{&screen});
    // Its out-animation stands still from now on.
    if (screen.IsAlive() && screen.Get<UIComponent>().IsRemoving) RemoveUIEntity(screen);
}

bool ScreenEntities::IsAnyLeft() const {
    return std::any_of(wishes.begin(), wishes.end(), [](const auto& wish) {
        return wish->screen && !wish->shows && !wish->prepares && wish->Concerns() && wish->IsReady();
    });
}

void ScreenEntities::HideWhenComplete(Entity& screen) {
    if (!readyGroup) {
        // Told before the screen's view model is.
        readyGroup = database.Watch(GroupRule::Of<UIComponent, ViewComponent, ViewReadyComponent>());
        subscriptions += readyGroup->Joined.Add([this](Entity& ready) {
            // Out of sight and out of reach, though it does everything that it would do on show.
            if (Node* object = ObjectOf(&ready); object && IsPrepared(ready)) object->Item().setVisible(false);
        });
    }
    const auto wish = Ask(&screen, false, true);
    wish->prepares = true;
    tasks.Run(HideCompleteLater(wish));
}

Task<> ScreenEntities::HideCompleteLater(std::shared_ptr<Wish> wish) {
    const auto isReady = [wish] { return wish->IsReady(); };
    co_await loop.Until(isReady);
    const double last = loop.Now() + LongestPreparation;
    const auto isComplete = [this, wish, last] {
        return !wish->screen || wish->screen->Has<UICompleteComponent>() || loop.Now() >= last;
    };
    co_await loop.Until(isComplete);
    if (wish->screen) FinishHide(*wish->screen);
}

bool ScreenEntities::IsPrepared(const Entity& screen) const {
    return std::any_of(wishes.begin(), wishes.end(),
                       [&](const auto& wish) { return wish->screen == &screen && wish->prepares; });
}

// ---------------------------------------------------------------- removing

void ScreenEntities::BeginClosing(Entity& screen) {
    if (!std::exchange(screen.Get<UIComponent>().IsRemoving, true)) Closing(screen);
}

void ScreenEntities::RemoveUI(Entity* screen) {
    if (!screen || !screen->IsAlive() || screen->Get<UIComponent>().IsRemoving) return;
    BeginClosing(*screen);
    const Node* object = ObjectOf(screen);
    auto* animate = screen->Find<UIAnimateComponent>();
    if (!animate || !object || !object->IsShown()) return RemoveUIEntity(*screen);

    closing[screen] = screen->Get<UIComponent>().UIDestroyed.Subscribe([this, screen](bool gone) {
        if (gone) RemoveUIEntity(*screen);
    });
    animate->PlayOut = true;
}

void ScreenEntities::RemoveUIEntity(Entity& screen) {
    if (!screen.IsAlive()) return;
    BeginClosing(screen);
    if (auto* dialog = screen.Find<DialogComponent>(); dialog && dialog->Close) std::exchange(dialog->Close, nullptr)();
    if (!screen.IsAlive()) return;
    if (screen.Has<SequenceComponent>())
        events.Publish(UISequenceRemovedEvent{&screen});
    else
        events.Publish(UIRemovedEvent{&screen});
    screens.Remove(screen);
}

void ScreenEntities::RemoveWithoutNotify(Entity& screen) {
    if (!screen.IsAlive()) return;
    BeginClosing(screen);
    screens.Remove(screen);
}

void ScreenEntities::RemoveAllUI() {
    AllGoing();
    for (Entity* screen : uiGroup->Members()) RemoveUIEntity(*screen);
}

void ScreenEntities::Forget(Entity& screen) {
    for (const auto& wish : wishes)
        if (wish->screen == &screen) wish->screen = nullptr;
    std::erase_if(wishes, [](const auto& wish) { return !wish->screen; });
    closing.erase(&screen);
    loop.AtDeletion([this] { screens.ForgetRemoved(); });
    Gone(screen);
}

}  // namespace Tessaryn
