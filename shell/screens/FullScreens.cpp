#include "shell/screens/FullScreens.h"

namespace Tessaryn {

FullScreens::FullScreens(ScreenEntities& entities, EventBus& events) : entities(entities) {
    subscriptions += events.Subscribe<UIShowedEvent>([this](const UIShowedEvent& shown) {
        if (shown.NewUI && shown.UI->Get<UIComponent>().UIType == UIType::UI_SCREEN) CurrentScreen = shown.UI;
    });
    subscriptions += entities.AllGoing.Add([this] { ClearPending(); });
    subscriptions += entities.Gone.Add([this](Entity& screen) {
        if (CurrentScreen != &screen) return;
        CurrentScreen = nullptr;
        if (const auto next = std::exchange(pendingUI, std::nullopt)) ShowUI(*next, false);
    });
}

Entity* FullScreens::ShowUI(DefaultUIBlueprint screen, bool uniqueness) {
    if (uniqueness && entities.GetUI(screen.uiName)) return nullptr;
    if (screen.type != UIType::UI_SCREEN || !CurrentScreen.Get()) return &entities.CreateUI(entities.CreateUI(screen));

    if (pendingUI && pendingUI->uiName == screen.uiName) return nullptr;
    pendingUI = std::move(screen);
    entities.RemoveUI(CurrentScreen);
    return nullptr;
}

Task<Entity*> FullScreens::ShowUIAsync(DefaultUIBlueprint screen, bool uniqueness) {
    Entity* shown = ShowUI(std::move(screen), uniqueness);
    if (!shown) co_return nullptr;
    co_return co_await entities.UntilReady(*shown);
}

Task<Entity*> FullScreens::RemoveUIAsObservable(Entity* screen) {
    if (!screen || !screen->IsAlive()) co_return nullptr;
    Later<bool> gone;
    const Subscription going = entities.Gone.Add([screen, gone](Entity& one) mutable {
        if (&one == screen) gone.Give(true);
    });
    entities.RemoveUI(screen);
    co_await gone;
    co_return screen;
}

void FullScreens::PreLoadUI(const QString& name, Arguments datas) {
    entities.HideWhenComplete(
        entities.CreateUI(DialogUIBlueprint{.uiName = name, .resBarMove = true, .datas = std::move(datas)}));
}

}  // namespace Tessaryn
