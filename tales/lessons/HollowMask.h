#pragma once
#include "engine/canvas/PointerRouter.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// The veil of a lesson: it keeps every touch from the screen but those in its hole, and for the first half second
/// those as well, so that nobody presses what he hasn't read.
class HollowMask : public TouchListener {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* hollowRange MEMBER HollowRange)  ///< none: nothing gets through

public:
    using TouchListener::TouchListener;

    bool IsOver = false;  ///< it lets touches through its hole
    TouchAnswer Answer(QPointF canvasPoint) const override;

protected:
    void Started() override;

private:
    QPointer<QQuickItem> HollowRange;
    Subscription opening;
};

/// Lays its item over the objects of a lesson, wherever they are and as soon as they are there:
///
///     Item { LessonHole { of: ["MapUI/Quest/GotoBattle"] } }
///
/// Several are taken together. "MapUI/Stage?quest" is the first place there whose `kind` is a quest, "…/Cards#5" the
/// fifth active object, "…/Cards*" all of them. A path below them may follow: "MapUI/Stage?quest/Tag".
/// Places that are `away`, outside the view, are left out: name their pointers as well, "MapUI/Bubble?quest".
class LessonHole : public FrameBehaviour {
    Q_OBJECT
    Q_PROPERTY(QStringList of MEMBER of NOTIFY foundChanged)
    Q_PROPERTY(double margin MEMBER margin)
    /// It is to be pressed: what another screen covers isn't found, nor a button that is off.
    Q_PROPERTY(bool pressed MEMBER pressed)
    /// What another screen covers isn't found, whatever it is for.
    Q_PROPERTY(bool uncovered MEMBER uncovered)
    /// So much at the upper edge belongs to others: the map goes on behind the bar.
    Q_PROPERTY(double below MEMBER below)
    /// It has found something.
    Q_PROPERTY(bool found READ IsFound NOTIFY foundChanged)
    /// It has looked for seconds in vain: the lesson must not wait for what isn't there.
    Q_PROPERTY(bool lost READ IsLost NOTIFY foundChanged)

public:
    using FrameBehaviour::FrameBehaviour;
    bool IsFound() const { return found; }
    bool IsLost() const { return lost; }

Q_SIGNALS:
    void foundChanged();

protected:
    void EachFrame() override;

private:
    static std::vector<Node*> ObjectsOf(const QString& path);
    bool IsFree(Node& object) const;

    QStringList of;
    double margin = 16;
    double below = 0;
    bool pressed = false;
    bool uncovered = false;
    bool found = false;
    bool lost = false;
    double sought = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
