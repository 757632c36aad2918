#pragma once

namespace Tessaryn::Oathvane::Game::Project::Services {

/// What the relics of the run add outside battles. Their trees reckon it.
struct RelicTotals {
    float CuringCorrection = 0;  ///< to healing on the map
    int GoldCorrection = 0;      ///< to the gold of a reward
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
