#pragma once
#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// A bar that moves to its new value. It draws nothing: the look follows `fraction`, `trail` and `text`. It runs on
/// while its object is hidden.
class ProgressBar : public Behaviour {
    Q_OBJECT
    /// From 0 to 1, at its ends exactly that; more than 1 when there is more than the bar holds.
    Q_PROPERTY(double fraction READ Fraction NOTIFY moved)
    /// Stays for a moment where the bar was before it fell, then comes after it.
    Q_PROPERTY(double trail READ Trail NOTIFY moved)
    /// The fraction times `multiplier`, rounded, and the suffix: "58 /80".
    Q_PROPERTY(QString text READ Text NOTIFY moved)
    Q_PROPERTY(double multiplier READ Multiplier WRITE SetMultiplier NOTIFY moved)
    Q_PROPERTY(QString suffix READ Suffix WRITE SetSuffix NOTIFY moved)
    /// How long a move takes.
    Q_PROPERTY(double seconds MEMBER seconds)

public:
    using Behaviour::Behaviour;

    double Fraction() const { return fraction; }
    double Trail() const { return trail; }
    QString Text() const;
    double Multiplier() const { return multiplier; }
    void SetMultiplier(double next);
    const QString& Suffix() const { return suffix; }
    void SetSuffix(const QString& next);

    /// At once, and without telling anybody.
    void Set(double to);
    /// In motion. A move that comes while another is under way takes over from where the bar is.
    void MoveTo(double to);

    Subscription OnDecreaseStart(std::function<void()> handler) { return decreaseStarts.Add(std::move(handler)); }
    Subscription OnDecreaseStop(std::function<void()> handler) { return decreaseStops.Add(std::move(handler)); }
    Subscription OnIncreaseStop(std::function<void()> handler) { return increaseStops.Add(std::move(handler)); }

Q_SIGNALS:
    void moved();

private:
    void Step();

    double fraction = 1;
    double trail = 1;
    double from = 1;
    double to = 1;
    double multiplier = 1;
    QString suffix;
    double seconds = 0.4;
    bool moving = false;
    std::int64_t begun = 0;
    Subscription motion;
    Listeners<> decreaseStarts;
    Listeners<> decreaseStops;
    Listeners<> increaseStops;
};

}  // namespace Tessaryn
