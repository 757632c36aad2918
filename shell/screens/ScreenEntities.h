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
///
/// A removed screen can be read to the end of the frame. Whoever keeps one lets go of it when `Gone` tells.
class ScreenEntities {
public:
    /// The sign that the game waits stays in place whatever else is hidden or shown.
    static inline const QString Waiting = QStringLiteral("WaitingExDialog");

    ScreenEntities(EntityDatabase& database, EventBus& events, FrameLoop& loop);

    /// A new screen, of which nobody has been told yet.
    template <class Blueprint>
    requires requires(const Blueprint& blueprint, Entity& screen) { blueprint.Apply(screen); }
    Entity& CreateUI(const Blueprint& blueprint) {
        Entity& screen = screens.Create();
        blueprint.Apply(screen);
        return screen;
    }
    /// Tells of a new screen.
    Entity& CreateUI(Entity& screen);

    /// The first screen of that name that is not closing, or none.
    Entity* GetUI(const QString& name) const;
    /// All, in the order in which they came; a copy.
    std::vector<Entity*> All() const { return uiGroup->Members(); }
    EntityCollection& UICollection() const { return screens; }
    static QString NameOf(const Entity* screen);
    /// What shows it; none while it loads, and for none.
    static Node* ObjectOf(const Entity* screen);

    bool AreAllSetUp() const;
    /// The screen as soon as its object is there; none if it goes before that.
    Task<Entity*> UntilReady(Entity& screen);

    /// Hides or shows one screen on the next frame, or as soon as it has loaded; none is left alone. So are pages of
    /// other screens, and the sign of waiting unless `notExcept` is set.
    void HideUI(Entity* screen, bool notExcept = false);
    void ShowUI(Entity* screen, bool notExcept = false);
    /// Hides it now if that has been asked for.
    void FinishHide(Entity& screen);
    /// Whether one of them has been left in this frame, and can still be pressed.
    bool IsAnyLeft() const;
    /// Sets a new screen up out of sight, then hides it: when it is complete, or after a second. Whoever shows it by
    /// its name meanwhile has it at once.
    void HideWhenComplete(Entity& screen);

    /// Closes one for good: after its out-animation, or within the call when it has none or is hidden.
    void RemoveUI(Entity* screen);
    /// At once and without out-animation.
    void RemoveUIEntity(Entity& screen);
    /// Its close action doesn't run, and no event tells of it.
    void RemoveWithoutNotify(Entity& screen);
    /// Their scene ends.
    void RemoveAllUI();

    /// A screen begins to close: it is no longer found, but still on show.
    Listeners<Entity&> Closing;
    Listeners<Entity&> Gone;
    /// Before all of them go.
    Listeners<> AllGoing;

private:
    struct Wish;

    std::shared_ptr<Wish> Ask(Entity* screen, bool shows, bool notExcept);
    Task<> HideLater(std::shared_ptr<Wish> wish);
    Task<> ShowLater(std::shared_ptr<Wish> wish);
    Task<> HideCompleteLater(std::shared_ptr<Wish> wish);
    bool IsPrepared(const Entity& screen) const;
    void BeginClosing(Entity& screen);
    void Forget(Entity& screen);

    EntityCollection& screens;
    EntityDatabase& database;
    EventBus& events;
    FrameLoop& loop;
    std::shared_ptr<Group> uiGroup;
    std::shared_ptr<Group> readyGroup;  // from the first screen on that is prepared
    Subscriptions subscriptions;
    std::vector<std::shared_ptr<Wish>> wishes;
    std::map<const Entity*, Subscription> closing;
    Tasks tasks;
};

}  // namespace Tessaryn
