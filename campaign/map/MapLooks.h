#pragma once
#include <QString>

#include "tables/Enums.h"

/// How the map shows what waits at a place.
namespace Tessaryn::Oathvane::Game::World::Components {

inline QString MapSprite(const QString& name) {
    return QStringLiteral("Map.spriteatlas[%1]").arg(name);
}

/// The pin above a place.
struct PinLook {
    const char* kind;  ///< as `Stage.qml` knows it
    const char* pin;
    const char* icon;
};
inline PinLook PinOf(Difficulty difficulty) {
    switch (difficulty) {
        case Difficulty::Easy:
            return {"quest", "normal03", "missionicon_normal"};
        case Difficulty::Normal:
            return {"quest", "normal02", "missionicon_normal"};
        case Difficulty::Elite:
            return {"elite", "choose", "missionicon_elite02"};
        case Difficulty::Boss:
            return {"boss", "boss", "missionicon_decisivebattle02"};
        default:
            return {"quest", "normal01", "missionicon_normal"};
    }
}
constexpr PinLook PinOfEvent{"event", "unknown", "missionicon_unknown"};
constexpr PinLook PinOfCamp{"camp", "campsite", "campsiteicon"};

/// The arms of the crown for which one fights; none on ordinary days.
inline QString ArmsOf(Camp side) {
    if (side == Camp::Null) return {};
    return QStringLiteral("Imgs.spriteatlas[item_flag%1]")
        .arg(QLatin1String(side == Camp::England ? "england" : "france"));
}

/// The pointer to it at the edge of the view.
struct PointerLook {
    const char* picture;
    const char* icon;
    const char* star;
};
inline PointerLook PointerOf(Difficulty difficulty) {
    switch (difficulty) {
        case Difficulty::Elite:
            return {"choose", "Newmission_img_missionicon_elite01", "mission_star_orange"};
        case Difficulty::Boss:
            return {"boss", "Newmission_img_missionicon_decisivebattle01", "mission_star_red"};
        default:
            return {"normal", "Newmission_img_missionicon_normal", "mission_star"};
    }
}
inline QString PointerSprite(const char* picture) {
    return MapSprite(QStringLiteral("Newmission_img_bubble_") + QLatin1String(picture));
}

}  // namespace Tessaryn::Oathvane::Game::World::Components
