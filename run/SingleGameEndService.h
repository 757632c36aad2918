#pragma once
#include <array>

#include "run/save/SaveLoadService.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// What a run has brought its player.
struct RunProfits {
    /// The quests won of one level, 1 to 5, and last the events that were seen through.
    struct Row {
        int Count = 0;
        int Experience = 0;
        int Medals = 0;
    };
    std::array<Row, 6> Rows;
    int ExperiencePercent = 100;  ///< what the difficulty makes of them
    int MedalPercent = 100;
    int tatolExp = 0;
    int tatolMedal = 0;

    int OldLevel = 0;
    int NewLevel = 0;
    bool IsLevelUp() const { return NewLevel > OldLevel; }
    int MissingExp = 0;  ///< to the next level; 0 at the last one
    /// The experience from before the run and what there is now, as shares of what the level asks for.
    float OldExpValue = 1;
    float ExpValue = 1;
};

/// Settles a run that has ended: medals, experience and levels go to the profile, and the run can't be continued.
class SingleGameEndService {
public:
    explicit SingleGameEndService(SaveLoadService& saveLoadService) : saveLoadService(saveLoadService) {}

    /// Once for each run. All of it is in the file when this returns.
    RunProfits SingleGameEndReward();

private:
    SaveLoadService& saveLoadService;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
