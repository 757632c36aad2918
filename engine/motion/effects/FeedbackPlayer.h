#pragma once
#include <QEasingCurve>
#include <QQmlListProperty>
#include <QVariant>

#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// One thing that happens in a feedback sequence, `after` seconds from its start and for `duration` seconds. Code finds
/// it by its label and may give it another target.
class FeedbackStep : public QObject {
    Q_OBJECT
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(double after MEMBER after)
    Q_PROPERTY(double duration MEMBER duration)

public:
    using QObject::QObject;

    const QString& Label() const { return label; }
    double After() const { return after; }
    double End() const { return after + duration; }
    virtual void SetTarget(QObject*) {}

    /// Its time has come.
    virtual void Play() { playing = true; }
    /// In every step while it lasts; at 1 for the last time.
    virtual void Show(double) {}
    /// The sequence was stopped after this step had begun. A subclass runs this one first.
    virtual void Stop() { playing = false; }
    /// Everything as it was before the first play.
    virtual void Reset() {}

    bool IsPlaying() const { return playing; }

private:
    QString label;
    double after = 0;
    double duration = 0;
    bool playing = false;
};

/// Plays a sequence of steps: the way in of an award, the life of a toast. In QML:
///
///     FeedbackPlayer {
///         ChangeStep { label: "PanelAnimation"; target: panel; property: "scale"; from: 0.6; to: 1; duration: 0.3 }
///         EventStep { after: 2; event: "Next" }
///     }
///
/// A scene change does not stop it, and it runs on while its object is hidden.
class FeedbackPlayer : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQmlListProperty<QObject> steps READ Steps)
    Q_CLASSINFO("DefaultProperty", "steps")

public:
    using Behaviour::Behaviour;

    /// Shows the first picture of the sequence without playing it.
    void Initialize();
    /// From the start. Start and end are told for each play.
    void Play();
    /// Ends it where it is; no end is told.
    void Stop();
    /// Stops it and puts everything back as it was before the first play.
    void Reset();
    bool IsPlaying() const { return playing; }

    Subscription OnStart(std::function<void()> handler) { return starts.Add(std::move(handler)); }
    Subscription OnEnd(std::function<void()> handler) { return ends.Add(std::move(handler)); }

    /// The step with that label; or none.
    template <class Step = FeedbackStep>
    Step* FindStep(const QString& label) const {
        for (QObject* object : steps)
            if (auto* step = qobject_cast<Step*>(object); step && step->Label() == label) return step;
        return nullptr;
    }

private:
    QQmlListProperty<QObject> Steps() { return {this, &steps}; }
    std::vector<FeedbackStep*> All() const;
    void Advance();

    QList<QObject*> steps;
    std::vector<FeedbackStep*> waiting;  // have not begun yet
    std::vector<FeedbackStep*> lasting;
    bool playing = false;
    std::int64_t begun = 0;
    std::int64_t plays = 0;
    Subscription motion;
    Listeners<> starts;
    Listeners<> ends;
};

}  // namespace Tessaryn
