#pragma once
#include <map>
#include <optional>
#include <variant>

#include "run/save/SaveLoadService.h"
#include "tables/BG_SingleRound.h"
#include "tables/BG_Statistics.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Writes values into the profile's second set of records by the names of their fields. Nobody records that way so far:
/// what the game remembers of runs is kept by `StatisticsService`.
class PlayerBattleDataService {
public:
    /// What changes in a table: a key without a value is taken out.
    using Changes = std::vector<std::pair<BGId, std::optional<int>>>;
    using Value = std::variant<int, IntList, IdList, Changes>;

    explicit PlayerBattleDataService(SaveLoadService& saveLoadService) : saveLoadService(saveLoadService) {}

    void StatisticsData();
    void CreateSingleRoundData();
    void CreateEveryDayData();
    void CreateBattleData();
    /// The record of the latest run; a fault when there is none.
    BG_SingleRound& GetSingleRound() const;

    /// Values of days and runs are saved at once; those of battles and statistics wait for the two calls below. Tables
    /// are merged with what is there, lists of days and battles are appended to it.
    void SetValueByFieldName(DataType type, const QString& name, const Value& value);
    void SetStatisticsData(const QString& name, const Value& value);
    void SetBattleData(const QString& name, const Value& value);
    void SetEveryDayData(const QString& name, const Value& value);
    void SetSingleRoundData(const QString& name, const Value& value);
    const Value& GetStatisticsData(const QString& name) const { return statistics.at(name); }
    const Value* GetBattleData(const QString& name) const;
    void SaveStatisticsData();
    void SaveBattleData();

private:
    SaveLoadService& saveLoadService;
    std::map<QString, Value> statistics;
    std::map<QString, Value> battle;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
