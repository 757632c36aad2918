#pragma once
#include <algorithm>

#include "engine/kernel/FrameLoop.h"

namespace Tessaryn {

/// Something has come under the finger. Quick taps that were meant for what lay there before don't press it unseen.
class FirstLook {
public:
    void Begin(const FrameLoop& loop, double secondsToLook = BetweenTaps) {
        seenAt = loop.Now() + secondsToLook;
        enoughAt = loop.Now() + Enough;
    }
    /// Whether a press comes too early. Whoever taps on and on still hasn't looked; but after a while he means it.
    bool Refuses(const FrameLoop& loop) {
        if (loop.Now() >= std::min(seenAt, enoughAt)) return false;
        seenAt = std::max(seenAt, loop.Now() + BetweenTaps);
        return true;
    }

private:
    static constexpr double BetweenTaps = 0.25;  ///< of quick ones, at most; who means each takes longer
    static constexpr double Enough = 1.5;

    double seenAt = 0;
    double enoughAt = 0;
};

}  // namespace Tessaryn
