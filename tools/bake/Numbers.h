#pragma once
#include <QHash>
#include <array>
#include <optional>

#include "tools/bake/Problems.h"

namespace Tessaryn::Oathvane::Baking {

/// Reads numbers as people write them: "7", "0.35", "5-9", and "24 * toughness" for one that grows by difficulty.
/// All throw a Mistake for what is no such number.
class Numbers {
public:
    static constexpr int difficulties = 3;  // Easy, Normal and Hard

    /// `toughness: {Easy: 1, Normal: 1.25, Hard: 1.5}`, one a line.
    void ReadGrowths(const Written& growths);

    float Number(const Written& value, std::optional<int> difficulty) const;
    /// Rounded, when it has grown; else it must be whole.
    int Whole(const Written& value, std::optional<int> difficulty) const;
    /// One number stands for both ends. "5-9 * fury" grows at both.
    std::array<float, 2> Range(const Written& value, std::optional<int> difficulty) const;

    /// Whether any number in it grows.
    bool Grows(const Written& value) const;

private:
    struct Grown {
        QString number;
        float factor = 1;
        bool isGrown = false;
    };
    Grown Split(const Written& value, std::optional<int> difficulty) const;

    QHash<QString, std::array<float, difficulties>> growths;
};

}  // namespace Tessaryn::Oathvane::Baking
