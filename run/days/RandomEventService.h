#pragma once
#include "run/days/DayContent.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Decides which random events a day has and where on the map they stand. How many there are on each of ten days is
/// rolled on the first of them.
class RandomEventService {
public:
    /// The day's events at places taken from the free ones.
    QList<World::Components::EventInfo> GetEvents(QList<MapInfo>& maps);
    /// The same without places: essential ones first, then those of high priority.
    QList<BG_Events*> GetEvents();

    void RollEventNumber();
    /// All events whose conditions hold.
    QList<BG_Events*> GetActivatedEvent() const;
    /// One of the events, drawn by weight.
    BG_Events* GetRandomEvent(const QList<BG_Events*>& events) const;

private:
    void Draw(QList<BG_Events*> from, qsizetype count, QList<BG_Events*>& into) const;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
