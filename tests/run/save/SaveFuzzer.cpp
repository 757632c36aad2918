#include "tests/run/save/SaveFuzzer.h"

#include "engine/database/Snapshot.h"
#include "tests/tables/InventedRows.h"

namespace Tessaryn::Oathvane::Game {
namespace {

QList<const Table*> SavedTables() {
    QList<const Table*> saved;
    for (Table& table : GameDatabase().Tables())
        if (table.Info().isSaved) saved += &table;
    return saved;
}

const qsizetype headSize = Snapshot::Join({}).size();

}  // namespace

SaveFuzzer::SaveFuzzer() {
    game.saves->Load();
    seeds += Snapshot::Of(SavedTables()).mid(headSize);
    game.NewRun();
    seeds += Snapshot::Of(SavedTables()).mid(headSize);
    InventedRows rows(GameDatabase());
    for (int pass = 0; pass < 2; ++pass)
        for (const Table* table : SavedTables()) rows.Add(const_cast<Table&>(*table), 1);
    seeds += Snapshot::Of(SavedTables()).mid(headSize);
}

void SaveFuzzer::Try(const QByteArray& tables) {
    game.Restart();  // else stand-ins for unknown content rows would pile up
    const QByteArray bytes = Snapshot::Join({tables});
    try {
        Project::Services::SaveLoadService::Apply(bytes);
    } catch (const SnapshotDamaged&) {
        return;
    }
    game.talents->Init();
    if (game.saves->CanContinue()) game.saves->LoadStageData(0);
    for (const Table* table : SavedTables()) ToText(*table);
    const QByteArray again = Snapshot::Of(SavedTables());
    Project::Services::SaveLoadService::Apply(again);
    if (Snapshot::Of(SavedTables()) != again) throw Fault(QStringLiteral("a loaded game changes when it is saved"));
}

}  // namespace Tessaryn::Oathvane::Game
