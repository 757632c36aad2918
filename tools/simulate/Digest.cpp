#include "tools/simulate/Digest.h"

#include <QRegularExpression>

#include "engine/database/FieldAccess.h"
#include "run/chance/RandomService.h"
#include "tables/BG_Player.h"
#include "tables/GameDatabase.h"

namespace Tessaryn::Oathvane::Game {

namespace {

/// Ids of rows that this start of the program has made are others each time.
QString WithoutNewIds(QString text) {
    static const QRegularExpression made(QRegularExpression::escape(BGId::New().Text().left(10)) +
                                         QStringLiteral(".{12}"));
    return text.remove(made);
}

}  // namespace

void Digest::AddRows(const Table& table) {
    QStringList texts;
    for (const Row* row : table.Rows())
        for (const FieldInfo& field : table.Info().fields)
            if (field.kind != FieldKind::Long) texts += WithoutNewIds(TextOf(*row, field));  // but for the time of day
    Add(texts);
}

void Digest::AddRun() {
    for (const Table& table : GameDatabase().Tables())
        if (table.IsPartOf(BG_Player::OwnTable())) AddRows(table);
    QStringList draws;
    for (int stream = 0; stream < int(RandomType::Count); ++stream)
        draws += QString::number(Battlefield::Services::RandomService::GetRandomByType(RandomType(stream), 0, 1 << 30));
    Add(draws);
}

void Digest::AddProfile() {
    for (const Table& table : GameDatabase().Tables())
        if (table.Info().isSaved) AddRows(table);
}

}  // namespace Tessaryn::Oathvane::Game
