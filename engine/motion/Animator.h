#pragma once
#include <QEasingCurve>
#include <QQmlListProperty>
#include <QVariant>

#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// One property that changes in a state of an animator, from `from` to `to` between `start` and `start + duration`
/// (seconds). Before and after that it holds its ends.
class Track : public QObject {
    Q_OBJECT
    Q_PROPERTY(QObject* target MEMBER target)
    Q_PROPERTY(QString property MEMBER property)
    Q_PROPERTY(QVariant from MEMBER from)
    Q_PROPERTY(QVariant to MEMBER to)
    Q_PROPERTY(double start MEMBER start)
    Q_PROPERTY(double duration MEMBER duration)
    Q_PROPERTY(QEasingCurve easing MEMBER easing)

public:
    using QObject::QObject;
    void Show(double time) const;

    QPointer<QObject> target;
    QString property;
    QVariant from;
    QVariant to;
    double start = 0;
    double duration = 0.25;
    QEasingCurve easing{QEasingCurve::OutQuad};
};

/// What an animator can play: "Open", "Close", or a state named like the animator itself.
class AnimatorState : public QObject {
    Q_OBJECT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool loops MEMBER loops)
    Q_PROPERTY(QQmlListProperty<QObject> tracks READ Tracks)
    Q_CLASSINFO("DefaultProperty", "tracks")

public:
    using QObject::QObject;
    QQmlListProperty<QObject> Tracks() { return {this, &tracks}; }
    double Duration() const;

    QString name;
    bool loops = false;
    QList<QObject*> tracks;
};

/// Plays the named states of an object, in game time. In QML (as `StateAnimator`):
///
///     StateAnimator {
///         AnimatorState { name: "Open"; Track { target: panel; property: "opacity"; from: 0; to: 1 } }
///     }
///
/// It stands still while its object is hidden.
class Animator : public Behaviour {
    Q_OBJECT
    /// The one state of an effect that restarts or removes itself has this name.
    Q_PROPERTY(QString name MEMBER name)
    /// Played as soon as the object is shown; none by default.
    Q_PROPERTY(QString plays MEMBER plays)
    Q_PROPERTY(QQmlListProperty<QObject> states READ States)
    Q_CLASSINFO("DefaultProperty", "states")

public:
    using Behaviour::Behaviour;
    QQmlListProperty<QObject> States() { return {this, &states}; }

    QString Name() const { return name; }
    bool HasState(const QString& state) const;
    /// From the start, also when it is playing already; its first picture shows at once.
    void Play(const QString& state);
    QString Current() const;
    /// 1 when it has played through once.
    double NormalisedTime() const;

    /// Told once when a state first reaches its end, and again only after it was restarted or another state was told.
    Subscription OnStateEnd(std::function<void(const QString& state)> handler) { return ends.Add(std::move(handler)); }

private:
    QString name;
    QString plays;
    QList<QObject*> states;
    Listeners<const QString&> ends;
};

}  // namespace Tessaryn
