#include "run/profile/PlayerBattleDataService.h"

#include "engine/database/FieldAccess.h"
#include "run/Run.h"
#include "tables/BG_EveryDay.h"
#include "tables/BG_Everybattle.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace Run = Battlefield::Run;

namespace {

using Value = PlayerBattleDataService::Value;
using Changes = PlayerBattleDataService::Changes;
using Table = Shared<Hashtable<BGId, int>>;

BG_Statistics& Statistics() {
    return Run::First(Run::System().f_Statistics(), "statistics");
}

template <class Row>
Row& LastOf(const QList<Row*>& rows) {
    Run::First(rows, "record of the day or battle");
    return *rows.last();
}

template <class Class>
const FieldInfo& FieldFor(const Value& value, const QString& name) {
    // Beside the kinds of a `Value`
    static constexpr FieldKind kinds[] = {FieldKind::Int, FieldKind::IntList, FieldKind::IdList, FieldKind::Hashtable};
    for (const FieldInfo& field : Class::OwnTable().Info().fields)
        if (name == QLatin1String(field.name) && field.kind == kinds[value.index()]) return field;
    throw Fault(QStringLiteral("there is no field for such a value: ") + name);
}

/// All that the field holds already, and the change.
template <class Class>
Value Joined(Class& row, const QString& name, const Value& value) {
    const FieldInfo& field = FieldFor<Class>(value, name);
    const auto append = [&](const auto& added) {
        const auto& held = ValueIn<Shared<std::decay_t<decltype(added)>>>(row, field);
        return held ? *held + added : added;
    };
    if (const auto* numbers = std::get_if<IntList>(&value)) return append(*numbers);
    if (const auto* ids = std::get_if<IdList>(&value)) return append(*ids);
    const auto* changes = std::get_if<Changes>(&value);
    if (!changes) return value;
    const Table& held = ValueIn<Table>(row, field);
    Hashtable<BGId, int> merged = held ? *held : Hashtable<BGId, int>();
    for (const auto& [key, change] : *changes) {
        if (change)
            merged[key] = *change;
        else
            merged.Remove(key);
    }
    Changes all;
    for (const auto& [key, count] : merged) all.emplace_back(key, count);
    return all;
}

template <class Class>
void Write(Class& row, const QString& name, const Value& value) {
    const FieldInfo& field = FieldFor<Class>(value, name);
    if (const auto* number = std::get_if<int>(&value)) ValueIn<int>(row, field) = *number;
    if (const auto* numbers = std::get_if<IntList>(&value)) ValueIn<Shared<IntList>>(row, field) = *numbers;
    if (const auto* ids = std::get_if<IdList>(&value)) ValueIn<Shared<IdList>>(row, field) = *ids;
    if (const auto* table = std::get_if<Changes>(&value)) {
        Hashtable<BGId, int> written;
        for (const auto& [key, count] : *table) written[key] = count.value_or(0);
        ValueIn<Table>(row, field) = written;
    }
}

/// Lists and tables grow in the row at once, so that the next change joins this one. A number waits to be written.
template <class Class>
Value Grown(Class& row, const QString& name, const Value& value) {
    const Value joined = Joined(row, name, value);
    if (!std::holds_alternative<int>(joined)) Write(row, name, joined);
    return joined;
}

}  // namespace

void PlayerBattleDataService::StatisticsData() {
    BG_Statistics::NewEntity(Run::System());
}
void PlayerBattleDataService::CreateSingleRoundData() {
    BG_SingleRound::NewEntity(Statistics());
}
void PlayerBattleDataService::CreateEveryDayData() {
    BG_EveryDay::NewEntity(GetSingleRound());
}
void PlayerBattleDataService::CreateBattleData() {
    BG_Everybattle::NewEntity(GetSingleRound());
}

BG_SingleRound& PlayerBattleDataService::GetSingleRound() const {
    const auto runs = Statistics().f_SingleRound();
    Run::First(runs, "record of its own");
    return *runs.last();
}

void PlayerBattleDataService::SetValueByFieldName(DataType type, const QString& name, const Value& value) {
    switch (type) {
        case DataType::Statistics:
            return SetStatisticsData(name, value);
        case DataType::Battle:
            return SetBattleData(name, value);
        case DataType::EveryDay:
            return SetEveryDayData(name, value);
        case DataType::SingleRound:
            return SetSingleRoundData(name, value);
    }
}

void PlayerBattleDataService::SetStatisticsData(const QString& name, const Value& value) {
    statistics[name] = Grown(Statistics(), name, value);
}

void PlayerBattleDataService::SetBattleData(const QString& name, const Value& value) {
    battle[name] = Grown(LastOf(GetSingleRound().f_Everybattle()), name, value);
}

void PlayerBattleDataService::SetEveryDayData(const QString& name, const Value& value) {
    BG_EveryDay& day = LastOf(GetSingleRound().f_EveryDay());
    Write(day, name, Joined(day, name, value));
    saveLoadService.Save();
}

void PlayerBattleDataService::SetSingleRoundData(const QString& name, const Value& value) {
    if (std::holds_alternative<Changes>(value)) Write(GetSingleRound(), name, Joined(GetSingleRound(), name, value));
    saveLoadService.Save();
}

const Value* PlayerBattleDataService::GetBattleData(const QString& name) const {
    const auto found = battle.find(name);
    return found == battle.end() ? nullptr : &found->second;
}

void PlayerBattleDataService::SaveStatisticsData() {
    for (const auto& [name, value] : statistics) Write(Statistics(), name, value);
    saveLoadService.Save();
}

void PlayerBattleDataService::SaveBattleData() {
    const auto battles = GetSingleRound().f_Everybattle();
    Run::First(battles, "record of the battle");
    for (const auto& [name, value] : battle) Write(*battles.last(), name, value);
    saveLoadService.Save();
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
