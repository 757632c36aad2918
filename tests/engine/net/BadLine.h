#pragma once
#include <QByteArray>
#include <functional>
#include <random>
#include <vector>

namespace Tessaryn {

/// A way on which a fifth of all datagrams are lost, doubled or late.
class BadLine {
public:
    explicit BadLine(unsigned seed) : random(seed) {}

    /// Hands on what arrives now: nothing, this, this twice, or this before one that was held back.
    void Carry(const QByteArray& datagram, const std::function<void(const QByteArray&)>& arrive) {
        const unsigned chance = isGood ? 0 : random() % 15;
        if (isCut || chance == 1) return;
        if (chance == 3) return late.push_back(datagram);
        arrive(datagram);
        if (chance == 2) arrive(datagram);
        for (const QByteArray& one : std::exchange(late, {})) arrive(one);
    }

    bool isGood = false;
    bool isCut = false;

private:
    std::mt19937 random;
    std::vector<QByteArray> late;
};

}  // namespace Tessaryn
