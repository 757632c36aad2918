#pragma once
#include <optional>

#include "run/days/RandomEventService.h"
#include "tables/BG_StageConfig.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Makes the days of a run: which quests are offered, where each stands and whom it fights, and which events fill the
/// places that are left.
class GameDataService {
public:
    explicit GameDataService(RandomEventService& randomEventService) : randomEventService(randomEventService) {}

    /// The content of the run's day; nothing when the day has no quest or no place. It is always the same object, with
    /// the day that was made last.
    ///
    /// Each call makes the day anew, until whoever shows it sets the stage's `f_MapRefreshCompleted`. From then on it
    /// gives the same quests again, without events.
    World::Components::StageInfoComponent* GetQuestInfo();
    /// What it has given last; nothing before the first day.
    const World::Components::StageInfoComponent* GetLatest() const { return questsInfo ? &*questsInfo : nullptr; }

private:
    struct LevelWeightInfo {
        int Level;
        int Weight;
    };

    static QList<MapInfo> GetMaps();
    void GetActiveQuest();
    QList<BG_Quest*> GetOpenQuests(const BG_StageConfig& day) const;
    BG_Quest* ChooseQuest(const BG_StageConfig& day, const QList<BG_Quest*>& group) const;
    static int GetLevel(QList<LevelWeightInfo>& infos);
    void QuestGenerate(QList<MapInfo>& maps);

    RandomEventService& randomEventService;
    QList<BG_Quest*> quests;
    std::optional<World::Components::StageInfoComponent> questsInfo;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
