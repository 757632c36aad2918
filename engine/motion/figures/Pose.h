#pragma once
#include <array>
#include <vector>

#include "engine/motion/clips/Keys.h"

class QCborMap;

namespace Tessaryn {

/// What a movement can speak of. A figure has only some of them; what it lacks stays still with what it hangs on.
enum class Bone { Base, Body, Head, Jaw, Hand, Weapon, Off, Shield, Near, Far, Hind, Rear, Tail, String, Arrow, Count };
constexpr std::size_t BoneCount = std::size_t(Bone::Count);
constexpr std::array<const char*, BoneCount> BoneNames{"base",   "body", "head",   "jaw",    "hand",
                                                       "weapon", "off",  "shield", "near",   "far",
                                                       "hind",   "rear", "tail",   "string", "arrow"};

/// How one bone is held, seen from rest. Forward is where the figure looks; the measure is a figure 512 high.
struct BonePose {
    float turn = 0;  ///< degrees, forward
    float x = 0;     ///< forward; for a leg: where its foot stands
    float y = 0;     ///< up
    float wide = 1;
    float tall = 1;
    float bend = 0;    ///< in its middle: elbow, waist; or all along a soft piece
    float aim = 0;     ///< where it points, whatever it hangs on does: 0 is up, 90 forward
    float aimed = 0;   ///< how far `aim` counts instead of `turn`
    float behind = 0;  ///< from a half on it lies behind the head, with all that hangs on it
};

/// How a whole figure is held in one moment.
struct Pose {
    std::array<BonePose, BoneCount> bones;
    float alpha = 1;
    float flash = 0;  ///< 1 is a figure of pure light: struck, or full of power
    float trail = 0;  ///< how strong the streak behind the weapon is

    const BonePose& operator[](Bone bone) const { return bones[std::size_t(bone)]; }

    static Pose Between(const Pose& a, const Pose& b, float share);
    static Pose Read(const QCborMap& written);
};

/// The poses of one movement, as the build writes them.
std::vector<Key<Pose>> ReadKeys(const QCborMap& movement);

}  // namespace Tessaryn
