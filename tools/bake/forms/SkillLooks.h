#pragma once
#include <QHash>
#include <QSet>
#include <vector>

#include "tables/Enums.h"
#include "tools/bake/Problems.h"

namespace Tessaryn::Oathvane::Baking {

/// Puts together how skills look: nobody writes animations for a card. From its effects follows what must be seen, and
/// in which order; the section `looks` tells how each of them is drawn and heard.
class SkillLooks {
public:
    /// `Slash: {effect: Slash, sound: [Sword1, Sword2]}`; `usually: {Damage: Slash, …}` serves skills that pick none,
    /// and `given: {Poison: Poison, …}` tells buffs apart that they give.
    void Read(const Written& section);

    /// One effect of a skill, in the order in which they happen.
    struct Step {
        Project::Database::SkillEffectType effect;
        Project::Database::SkillTargetType targets;
        int times = 1;
        QString buff = {};  ///< that it gives
    };
    /// The key of the SkillToAnimation row for these effects. `look` is how its blows look; may be empty.
    QString For(const std::vector<Step>& steps, const QString& look, const Place& place);

    /// Rows that were needed for it, to be made with all others.
    struct Row {
        QString table, key;
        Written written;
    };
    std::vector<Row> TakeRows() { return std::exchange(rows, {}); }

private:
    struct Look {
        QString effect;
        QStringList sounds;  ///< takes of the same sound; skills have them in turn
        int at = 0;  ///< the moment of its blow, in the clock of skills; 0: when the role's own movement strikes
        QString action;
    };
    struct Hit {
        const Look* look;
        bool hurts;
        int times;
    };
    const Look& Find(const QString& name, const Place& place) const;
    int AddAnimation(const QString& key, const QString& action, int strikesAt, const std::vector<Hit>& hits,
                     const Place& place);

    QHash<QString, Look> looks;
    QHash<QString, QString> usual;  // by effect type
    QHash<QString, QString> given;  // by buff
    QSet<QString> made;
    std::vector<Row> rows;
    int lastNumber = 0;
};

}  // namespace Tessaryn::Oathvane::Baking
