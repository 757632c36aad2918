#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Text.h"
#include "run/team/StatusService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The relics in the bar at the top, over the map as well as in a battle: nine places, made at the first showing. A bar
/// keeps it in the model of its screen.
class RelicPlaces {
public:
    using Relics = std::vector<Project::Services::RelicInfo>;
    /// What stands at the corner of a relic, given what stood there before.
    using TextOf = std::function<QString(const Project::Services::RelicInfo& relic, const QString& before)>;

    /// Places from `limit` on are locked. Relics beyond the ninth are not shown.
    void Show(Node& container, AddressableAssetPool& pool, const Relics& relics, int limit, const TextOf& textOf);

private:
    struct RelicUnit {
        explicit RelicUnit(Node& place);
        Picture* BG;
        Picture* Icon;
        Text* Value;
    };
    std::vector<RelicUnit> RelicUnits;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
