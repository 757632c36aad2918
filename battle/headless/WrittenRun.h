#pragma once
#include <QStringList>
#include <map>

#include "engine/container/Scope.h"
#include "engine/database/FieldPath.h"
#include "tables/GameDatabase.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// The row of that key; a fault when there is none.
template <class Class>
Class& RowOfKey(const QString& key) {
    const QString path = QStringLiteral("BG_%1[%2]").arg(QLatin1String(Class::OwnTable().Info().name), key);
    return static_cast<Class&>(FieldPath::Find(GameDatabase(), path).row);
}

/// A fresh run as scripts describe it, with rows named by their keys:
///
///     hero Osier day 5 money 400 rage 60 cards Feint Feint mates Garth relics WarDrum talents GoodBoots
///     visitors Doctor Trader
///
/// What isn't said is as a new run has it. `visitors` are those who sit in the camp on that day. `deck` puts other
/// cards in place of the hero's own, `cards` adds some. There are no lessons, unless `lessons` is said: they would fix
/// the cards and hide the rage.
class WrittenRun {
public:
    /// The rest of the words belongs to whoever calls, as `Own`.
    explicit WrittenRun(const QStringList& words);

    const QStringList& Own() const { return own; }
    /// In place of the run before. The services are those of the app.
    void Begin(Scope& app) const;

    /// The words behind each of the given ones. What comes before the first stands under the empty name.
    static std::map<QString, QStringList> PartsOf(const QStringList& words, const QStringList& names);

private:
    QStringList Part(const char* name) const;
    int Number(const char* name, int otherwise) const;

    std::map<QString, QStringList> parts;
    QStringList own;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
