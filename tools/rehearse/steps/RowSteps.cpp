#include "engine/database/FieldPath.h"
#include "engine/kernel/Log.h"
#include "tables/GameDatabase.h"
#include "tools/rehearse/steps/Steps.h"

namespace Tessaryn {

void AddRowSteps(Rehearsal& rehearsal) {
    static Database& database = Oathvane::Project::Database::GameDatabase();
    rehearsal.AddStep(
        "row", [&](const QStringList& words) { rehearsal.Print(FieldPath::Find(database, Word(words, 0)).Text()); });
    // rows BG_Mates: how many there are
    rehearsal.AddStep("rows", [&](const QStringList& words) {
        const Table* table = database.Find(Word(words, 0));
        if (!table) throw Fault("there is no table " + words[0]);
        rehearsal.Print(QString::number(table->Count()));
    });
    rehearsal.AddStep("set",
                      [](const QStringList& words) { FieldPath::Find(database, Word(words, 0)).Set(Word(words, 1)); });
}

}  // namespace Tessaryn
