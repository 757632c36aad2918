#pragma once
#include "engine/entities/EntityDatabase.h"

namespace Tessaryn {

/// Empties collections. "Without notify" means that no system hears of it, so that what belongs to an entity outside of
/// its components stays: only for entities that nobody serves.
namespace EntityCollectionExtension {

inline void RemoveAllEntityWithoutNotify(EntityCollection& collection) {
    for (Entity* entity : collection.Entities()) collection.RemoveWithoutNotify(*entity);
}

}  // namespace EntityCollectionExtension

namespace EntityCollectionUtility {

inline void RemoveAllEntities(EntityDatabase& database, int collectionId) {
    database.GetCollection(collectionId).RemoveAll();
}
inline void RemoveAllEntitiesWhthoutNotify(EntityDatabase& database, int collectionId) {
    EntityCollectionExtension::RemoveAllEntityWithoutNotify(database.GetCollection(collectionId));
}

}  // namespace EntityCollectionUtility

}  // namespace Tessaryn
