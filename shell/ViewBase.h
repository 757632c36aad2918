#pragma once
#include "engine/canvas/Node.h"
#include "engine/entities/Entity.h"
#include "engine/kernel/Listeners.h"
#include "engine/kernel/Subscription.h"
#include "engine/kernel/Task.h"
#include "shell/ModelBase.h"
#include "shell/ScreenComponents.h"

namespace Tessaryn {

class Animator;
class AnimatorMono;

/// What a screen shows: a subclass names the parts of the QML that it needs, as `Part` below, and moves them. It is a
/// component of the screen's entity.
class ViewBase {
public:
    ViewBase() = default;
    virtual ~ViewBase();
    ViewBase(const ViewBase&) = delete;
    ViewBase& operator=(const ViewBase&) = delete;

    /// Once, when the screen's object exists. The base finds the parts: call it first.
    virtual void InitWithView(Node& view);

    /// The screen's object; a fault once it has gone.
    Node& View() const;
    Tessaryn::Entity& Entity() const { return *entity; }
    ModelBase& Model() const { return *model; }
    /// What the screen was given when it was shown last.
    const Arguments& Datas() const { return entity->Get<UIDataComponent>().Datas; }

    // ---- what ends by itself

    Subscriptions Disposables;             ///< with each hide: whatever `SetupEvents` and `OnEnable` subscribe to
    Subscriptions ViewBindingDisposables;  ///< with the screen: whatever `SetupModel` subscribes to
    Tasks ViewTasks;                       ///< tasks that end with the screen

    bool HasBind() const { return hasBind; }
    virtual void Bind();
    virtual void Unbind();

    // Told with the screen's object when an animation has ended, and before the two below.
    Listeners<Node&> PlayInAnimationFinished;
    Listeners<Node&> PlayOutAnimationFinished;

    Listeners<> ViewReady;    ///< it has come in
    Listeners<> ViewDestroy;  ///< it has gone out, and will be removed

protected:
    virtual void PlayInAnims();
    virtual void PlayOutAnims();
    virtual void OnViewReady();
    virtual void OnViewDestroy();
    virtual void Dispose();

private:
    friend class ViewModelCore;
    template <class Type>
    friend class Part;

    std::vector<std::function<void(const Node&)>> findParts;
    Tessaryn::Entity* entity = nullptr;
    QPointer<Node> view;
    QPointer<Animator> animator;
    QPointer<AnimatorMono> mono;  // plays it in place of the view, where there is one
    std::unique_ptr<ModelBase> model;
    bool hasBind = false;
    bool isDisposed = false;
};

/// A member of a view that stands for a part of its QML: `Part<Button> Back{*this, "BackBtn"};`. It is found when the
/// screen is made; a missing one is a fault that names it. From then on it is used like a pointer.
template <class Type>
class Part {
public:
    Part(ViewBase& view, const char* path) {
        view.findParts.emplace_back([this, path](const Node& object) { part = &object.Get<Type>(path); });
    }

    Type* operator->() const { return part; }
    operator Type*() const { return part; }

private:
    Type* part = nullptr;
};

}  // namespace Tessaryn
