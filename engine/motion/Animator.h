#pragma once
#include <QEasingCurve>
#include <QPointer>
#include <QQmlListProperty>
#include <QVariant>

#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// One property that changes in a state of an animator: from `from` to `to`, between `start` and `start + duration`
/// (seconds). Before and after that it holds its ends. Besides numbers, colours and points.
class Track : public QObject {
    Q_OBJECT
    Q_PROPERTY(QObject* target READ Target WRITE SetTarget)
    Q_PROPERTY(QString property MEMBER property)
    Q_PROPERTY(QVariant from MEMBER from)
    Q_PROPERTY(QVariant to MEMBER to)
    Q_PROPERTY(double start MEMBER start)
    Q_PROPERTY(double duration MEMBER duration)
    Q_PROPERTY(QEasingCurve easing MEMBER easing)

public:
    using QObject::QObject;
    QObject* Target() const { return target; }
    void SetTarget(QObject* next) { target = next; }
    double End() const { return start + duration; }
    void Show(double time) const;

private:
    QPointer<QObject> target;
    QString property;
    QVariant from;
    QVariant to;
    double start = 0;
    double duration = 0.25;
    QEasingCurve easing{QEasingCurve::OutQuad};
};

/// What an animator can play: "Open", "Close", or a state named like the animator itself. Lasts as long as its
/// longest track, or `duration` if that is given.
class AnimatorState : public QObject {
    Q_OBJECT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool loops MEMBER loops)
    Q_PROPERTY(double duration READ Duration WRITE SetDuration)
    Q_PROPERTY(QQmlListProperty<QObject> tracks READ Tracks)
    Q_CLASSINFO("DefaultProperty", "tracks")

public:
    using QObject::QObject;
    const QString& Name() const { return name; }
    bool IsLooping() const { return loops; }
    double Duration() const;
    void SetDuration(double seconds) { duration = seconds; }
    void Show(double time) const;

private:
    QQmlListProperty<QObject> Tracks() { return {this, &tracks}; }

    QString name;
    bool loops = false;
    double duration = -1;
    QList<QObject*> tracks;
};

/// Plays the named states of its object, in game time. In QML:
///
///     StateAnimator {
///         AnimatorState { name: "Open"; Track { target: panel; property: "opacity"; from: 0; to: 1 } }
///     }
///
/// It stands still while its object is hidden.
class Animator : public Behaviour {
    Q_OBJECT
    /// The one state of an effect that restarts or removes itself has the same name.
    Q_PROPERTY(QString name MEMBER name)
    /// Played from when the object is first shown.
    Q_PROPERTY(QString plays MEMBER plays)
    Q_PROPERTY(QQmlListProperty<QObject> states READ States)
    Q_CLASSINFO("DefaultProperty", "states")

public:
    using Behaviour::Behaviour;

    const QString& Name() const { return name; }
    bool HasState(const QString& state) const { return Find(state) != nullptr; }
    /// From the start, also when it is playing already; its first picture shows at once. An unknown one is logged.
    void Play(const QString& state);
    /// Everything is as it was before the state began, and nothing plays.
    void Rewind();
    /// The state that plays, or has played to its end.
    QString Current() const { return current ? current->Name() : QString(); }
    /// 1 when the state has played through once; goes on while it loops.
    double NormalisedTime() const;

    /// Told once when a state first reaches its end, and again only after it was restarted or another one was told.
    Subscription OnStateEnd(std::function<void(const QString& state)> handler) { return ends.Add(std::move(handler)); }

protected:
    void Created() override;
    void Enabled() override;

private:
    QQmlListProperty<QObject> States() { return {this, &states}; }
    AnimatorState* Find(const QString& state) const;
    void Step();

    QString name;
    QString plays;
    QList<QObject*> states;
    AnimatorState* current = nullptr;
    std::int64_t playedAt = 0;
    std::int64_t steps = 0;
    bool told = false;
    Subscription motion;
    Listeners<const QString&> ends;
};

}  // namespace Tessaryn
