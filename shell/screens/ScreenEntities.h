#pragma once
#include <map>
#include <memory>
#include <vector>

#include "engine/canvas/Node.h"
#include "engine/entities/EntityDatabase.h"
#include "engine/kernel/EventBus.h"
#include "engine/kernel/FrameLoop.h"
#include "shell/screens/ScreenBlueprints.h"
#include "shell/screens/ScreenEvents.h"

namespace Tessaryn {

/// The screens that exist, each an entity of collection 0: makes and finds them, hides them and lets them go. Which of
/// them covers which, and where back leads, only the `UIManager` knows.
class ScreenEntities {
public:
    ScreenEntities(EntityDatabase& database, EventBus& events, FrameLoop& loop);

    /// A new screen, of which nobody has been told yet.
    Entity& CreateUI(const DialogUIBlueprint& blueprint);
    /// Tells of a new screen.
    Entity& CreateUI(Entity& screen);

    /// The first screen of that name that is not closing, or none.
    Entity* GetUI(const QString& name) const;
    /// All, in the order in which they came; a copy.
    std::vector<Entity*> All() const { return uiGroup->Members(); }
    bool AreAllSetUp() const;
    static QString NameOf(const Entity* screen);
    /// What shows it; none while it loads, and for none.
    static Node* ObjectOf(const Entity* screen);

    /// Hides one screen on the next frame, or as soon as it has loaded. Nothing for none.
    void HideUI(Entity* screen);
    /// Hides it now if that has been asked for.
    void FinishHide(Entity& screen);

    /// Closes one for good: after its out-animation, or within the call when it has none or is hidden.
    void RemoveUI(Entity* screen);
    /// At once and without out-animation.
    void RemoveUIEntity(Entity& screen);
    void RemoveAllUI();

    /// A screen begins to close: it is no longer found, but still on show.
    Listeners<Entity&> Closing;

private:
    struct PendingHide;

    Task<> HideLater(std::shared_ptr<PendingHide> pending);
    void Forget(Entity& screen);

    EntityCollection& screens;
    EventBus& events;
    FrameLoop& loop;
    std::shared_ptr<Group> uiGroup;
    Subscription leaving;
    std::vector<std::shared_ptr<PendingHide>> pendingHides;
    std::map<const Entity*, Subscription> closing;
    Tasks tasks;
};

}  // namespace Tessaryn
