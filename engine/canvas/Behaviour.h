#pragma once
#include <private/qqmlfinalizer_p.h>
#include <QObject>
#include <QPointer>
#include <QQmlParserStatus>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Node.h"

namespace Tessaryn {

/// Something that an object on screen does: declared inside the item in QML (`Item { objectName: "Buy"; Button {} }`)
/// and found there by `node.Get<Button>("Buy")`.
///
/// Four moments are apart. What a class needs from its scope it gets before all of them, through a method
/// `Inject(A&, B&)` of its own.
class Behaviour : public QObject, public QQmlParserStatus, public QQmlFinalizerHook {
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus QQmlFinalizerHook)

public:
    explicit Behaviour(QObject* parent = nullptr);
    ~Behaviour() override;

    /// The object that it belongs to: the nearest item around it that has a name.
    Node& Object() const;
    /// The item in which it is declared, with or without a name: what feels the finger, or shows a clip.
    QQuickItem& Item() const { return Here().Item(); }
    /// False until `Created`: QML sets properties before that.
    bool IsReady() const { return created; }
    bool IsEnabled() const { return enabled; }
    /// It has what it needs from its scope.
    void SetInjected() { injected = true; }

protected:
    /// Inside the call that makes the object; everything that is made with it is there.
    virtual void Created() {}
    /// Inside the call that switches the object, or one above it, on or off. The first time comes after `Created`.
    virtual void Enabled() {}
    virtual void Disabled() {}
    /// Once, in the first step in which the object is active, before per-frame handlers.
    virtual void Started() {}

    Node& Here() const;
    /// What else that item is, or carries; or none.
    template <class Part>
    Part* Beside() const {
        return Here().Own<Part>();
    }
    FrameLoop& Loop() const { return Canvas::Current().Loop(); }

    void classBegin() override {}
    void componentComplete() override;
    void componentFinalized() override;
    /// For a behaviour that is made in C++: it belongs to that item from now on.
    void JoinTo(Node& item);
    bool HasStarted() const { return started; }

private:
    friend class Node;
    friend class Canvas;
    void Tell(bool on);
    void Start();

    QPointer<Node> node;
    bool injected = false;
    bool created = false;
    bool enabled = false;
    bool started = false;
};

/// A behaviour with work in every step. It stands still while its object is hidden.
class FrameBehaviour : public Behaviour {
    Q_OBJECT

public:
    explicit FrameBehaviour(QObject* parent = nullptr) : Behaviour(parent) {}

protected:
    /// Objects made earlier come first, and those above before those below.
    virtual void EachFrame() = 0;
    void classBegin() override;

private:
    Subscription frames;
};

}  // namespace Tessaryn
