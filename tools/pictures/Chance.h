#pragma once
#include <QtGlobal>

namespace Tessaryn::Painting {

/// Numbers from 0 to 1 that are the same for the same seed on every machine.
class Chance {
public:
    explicit Chance(double seed) : state(quint32(seed * 7919) * 2 + 12345) {}
    double operator()() {
        state = state * 1664525 + 1013904223;
        return (state >> 8) / double(1 << 24);
    }
    double Between(double low, double high) { return low + (high - low) * (*this)(); }

private:
    quint32 state;
};

}  // namespace Tessaryn::Painting
