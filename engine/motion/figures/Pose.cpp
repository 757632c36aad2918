#include "engine/motion/figures/Pose.h"

#include <QCborArray>
#include <QCborMap>
#include <cmath>

namespace Tessaryn {

namespace {

BonePose Mixed(const BonePose& a, const BonePose& b, float share) {
    const auto mixed = [&](float BonePose::*value) { return std::lerp(a.*value, b.*value, share); };
    BonePose bone{mixed(&BonePose::turn), mixed(&BonePose::x),    mixed(&BonePose::y),
                  mixed(&BonePose::wide), mixed(&BonePose::tall), mixed(&BonePose::bend)};
    // Who doesn't aim yet has no direction to come from.
    bone.aim = a.aimed == 0 ? b.aim : b.aimed == 0 ? a.aim : mixed(&BonePose::aim);
    bone.aimed = mixed(&BonePose::aimed);
    bone.behind = mixed(&BonePose::behind);
    return bone;
}

float Number(const QCborMap& map, const char* key, float otherwise) {
    const QCborValue value = map.value(QLatin1String(key));
    return value.isUndefined() ? otherwise : float(value.toDouble());
}

}  // namespace

Pose Pose::Between(const Pose& a, const Pose& b, float share) {
    Pose pose;
    for (std::size_t i = 0; i < BoneCount; ++i) pose.bones[i] = Mixed(a.bones[i], b.bones[i], share);
    pose.alpha = std::lerp(a.alpha, b.alpha, share);
    pose.flash = std::lerp(a.flash, b.flash, share);
    pose.trail = std::lerp(a.trail, b.trail, share);
    return pose;
}

Pose Pose::Read(const QCborMap& written) {
    Pose pose;
    for (std::size_t i = 0; i < BoneCount; ++i) {
        const QCborMap bone = written.value(QLatin1String(BoneNames[i])).toMap();
        pose.bones[i] = {Number(bone, "turn", 0),  Number(bone, "x", 0),
                         Number(bone, "y", 0),     Number(bone, "wide", 1),
                         Number(bone, "tall", 1),  Number(bone, "bend", 0),
                         Number(bone, "aim", 0),   float(bone.contains(QLatin1String("aim"))),
                         Number(bone, "behind", 0)};
    }
    pose.alpha = Number(written, "alpha", 1);
    pose.flash = Number(written, "flash", 0);
    pose.trail = Number(written, "trail", 0);
    return pose;
}

std::vector<Key<Pose>> ReadKeys(const QCborMap& movement) {
    std::vector<Key<Pose>> keys;
    for (const QCborValue& key : movement.value(QLatin1String("keys")).toArray()) {
        const QCborMap told = key.toMap();
        keys.push_back({int(told.value(QLatin1String("frame")).toInteger()),
                        EaseNamed(told.value(QLatin1String("ease")).toString(), Ease::Soft), Pose::Read(told)});
    }
    return keys;
}

}  // namespace Tessaryn
