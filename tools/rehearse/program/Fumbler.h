#pragma once
#include <QSize>
#include <random>

#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn {

/// Somebody who touches whatever there is, in windows of changing shape: `touches 1000` or `touches 1000 SEED`. Ends at
/// the first error line, and where nothing is left to press.
class Fumbler {
public:
    static void AddStep(Rehearsal& rehearsal);

private:
    Fumbler(Rehearsal& rehearsal, unsigned seed) : rehearsal(rehearsal), random(seed) {}
    void Touch();
    QPointF Somewhere();
    void ExpectSomethingToPress();
    std::vector<Node*> Buttons() const;

    Rehearsal& rehearsal;
    std::mt19937 random;
    QString last = QStringLiteral("nothing");  // what was touched
};

}  // namespace Tessaryn
