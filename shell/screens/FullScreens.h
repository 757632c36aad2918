#pragma once
#include <optional>

#include "shell/screens/ScreenEntities.h"

namespace Tessaryn {

/// Screens that fill the view and replace one another, in the layer below all others. The next comes when the one
/// before has gone, however it goes; of several that are asked for meanwhile only the last one comes.
///
///     const DefaultUIBlueprint atlas{.uiName = "AtlasUI"};   // with a name, as `Task` asks for
///     Entity* screen = co_await screens.ShowUIAsync(atlas);
class FullScreens {
public:
    FullScreens(ScreenEntities& entities, EventBus& events);

    /// The new screen; none when it has to wait, and with `uniqueness` when it is there already. A kind other than
    /// `UI_SCREEN` replaces none and waits for none.
    Entity* ShowUI(DefaultUIBlueprint screen, bool uniqueness = true);
    /// The same, but the answer comes when its object is there; none also when it can't be made or has been removed.
    Task<Entity*> ShowUIAsync(DefaultUIBlueprint screen, bool uniqueness = true);
    /// The one that waits doesn't come.
    void ClearPending() { pendingUI.reset(); }

    /// Closes a screen and goes on, with that, once it has gone; with none if there was nothing to close. Whoever stops
    /// waiting doesn't keep it from going.
    Task<Entity*> RemoveUIAsObservable(Entity* screen);

    /// Has a screen made and set up before anybody needs it. Nobody sees it until it is opened by its name.
    void PreLoadUI(const QString& name, Arguments datas = {});

    /// None while there is none.
    Observable<Entity*> CurrentScreen;

private:
    ScreenEntities& entities;
    std::optional<DefaultUIBlueprint> pendingUI;
    Subscriptions subscriptions;
};

}  // namespace Tessaryn
