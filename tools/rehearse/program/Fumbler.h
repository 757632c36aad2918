#pragma once
#include <QSize>
#include <random>

#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn {

/// Somebody who touches whatever there is, in windows of changing shape: `touches 1000` or `touches 1000 SEED`. Ends at
/// the first error line, where nothing is left to press or nothing leads on, and when the run holds what no run may
/// hold.
///
/// `touches 1000 SEED MapUI/Stage/Camp "map day 9"` stays there: whenever that can be pressed, it is, and as long as
/// the map's scene isn't left it always comes back. The last step leads there again from anywhere else.
///
/// `leave SEED` tears somebody away who has just begun to touch: within three seconds all scenes go, in the midst of a
/// step, and the login comes.
class Fumbler {
public:
    static void AddStep(Rehearsal& rehearsal);

private:
    Fumbler(Rehearsal& rehearsal, unsigned seed) : rehearsal(rehearsal), random(seed) {}
    void Touch();
    void Leave();
    QPointF Somewhere();
    void ExpectSomethingToPress();
    void ExpectAWayOn();
    void ExpectSoundRun() const;
    void StayNearDoor();
    void ReturnToDoor();
    std::vector<Node*> Buttons() const;

    Rehearsal& rehearsal;
    std::mt19937 random;
    QString wayToDoor;
    QString door;                              // to where it stays
    int inside = 0;                            // touches since the door was seen last
    int outside = 0;                           // touches near it that didn't find it open
    QString screen;                            // on top
    int unmoved = 0;                           // touches since it came
    QString last = QStringLiteral("nothing");  // what was touched
};

}  // namespace Tessaryn
