#pragma once
#include <QString>
#include <algorithm>
#include <cmath>
#include <iterator>
#include <vector>

namespace Tessaryn {

/// How one look turns into the next.
enum class Ease { Even, Soft, Snap, Fall };

inline Ease EaseNamed(QStringView name, Ease otherwise) {
    return name == QLatin1String("soft")   ? Ease::Soft
           : name == QLatin1String("snap") ? Ease::Snap
           : name == QLatin1String("fall") ? Ease::Fall
                                           : otherwise;
}

inline float Eased(Ease ease, float share) {
    switch (ease) {
        case Ease::Even:
            return share;
        case Ease::Soft:
            return share * share * (3 - 2 * share);
        case Ease::Snap:
            return 1 - std::pow(1 - share, 3.0F);
        case Ease::Fall:
            return share * share;
    }
    return share;
}

/// What a thing looks like at some frames; between them it changes.
template <class Value>
struct Key {
    int frame;
    Ease ease;  ///< on the way to this key
    Value value;
};

/// Before the first key it looks like the first, after the last like the last. There is at least one.
template <class Value>
Value ValueAt(const std::vector<Key<Value>>& keys, double frame) {
    const auto next = std::find_if(keys.begin(), keys.end(), [&](const auto& key) { return key.frame > frame; });
    if (next == keys.begin()) return next->value;
    if (next == keys.end()) return keys.back().value;
    const auto last = std::prev(next);
    const auto share = float((frame - last->frame) / (next->frame - last->frame));
    return Value::Between(last->value, next->value, Eased(next->ease, share));
}

}  // namespace Tessaryn
