#pragma once
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_Events.h"
#include "tables/BG_Map.h"
#include "tables/BG_Quest.h"

namespace Tessaryn::Oathvane::Game::World::Components {

/// A quest that a day offers, where it stands on the map, and whom it fights; nobody when the quest lists no group.
struct QuestInfo {
    QuestInfo(BG_Quest* quest, BG_Map* map, BG_EnemyGroup* enemies) : Quest(quest), Map(map), Enemies(enemies) {}
    bool operator==(const QuestInfo&) const = default;

    BG_Quest* Quest;
    BG_Map* Map;
    BG_EnemyGroup* Enemies;
    QList<BG_Events*> Events;  ///< stays empty
};

/// A random event that a day offers, and where it stands on the map.
struct EventInfo {
    EventInfo(BG_Events* events, BG_Map* map) : Events(events), Map(map) {}
    bool operator==(const EventInfo&) const = default;

    BG_Events* Events;
    BG_Map* Map;
};

/// What the map shows on a day. Not the battle's component of the same name.
struct StageInfoComponent {
    QList<Components::QuestInfo> QuestInfo;
    QList<Components::EventInfo> EventInfo;  ///< none when the day is only looked up again
};

}  // namespace Tessaryn::Oathvane::Game::World::Components

namespace Tessaryn::Oathvane::Game::Project::Services {

/// A place on the map that is still free on the day that is being made.
struct MapInfo {
    explicit MapInfo(BG_Map* map = nullptr, Camp camp = Camp::Null) : map(map), camp(camp) {}
    bool operator==(const MapInfo&) const = default;

    BG_Map* map;
    Camp camp;
};

/// The free places that can hold a quest or an event: shop, tavern and camp never do.
inline QList<MapInfo> PlacesForContent(QList<MapInfo> maps) {
    erase_if(maps, [](const MapInfo& place) {
        const BuildingType type = place.map->f_BuildingType();
        return type == BuildingType::Store || type == BuildingType::Bar || type == BuildingType::Camp;
    });
    return maps;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
