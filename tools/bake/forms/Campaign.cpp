#include <QRegularExpression>

#include "tools/bake/forms/ShortForms.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

/// The pool of a day is made of the quests that name it.
QString PoolOf(int day) {
    return QStringLiteral("day %1").arg(day);
}

}  // namespace

/// `stands` is the spot on the chart, in its own points; `picture` the building there, large and small; `seen` what
/// lies behind whoever waits there.
void WriteOutMap(Written& row, const QString&, ShortForms&) {
    if (const Written picture = row.Take(u"picture"); picture.IsWord())
        for (const auto& [field, atlas] :
             {std::pair{"Res", "Place"}, {"TinyImage", "PlaceView"}, {"ShadowImg", "PlaceLight"}})
            row.Set(field,
                    picture.Says(QStringLiteral("%1.spriteatlas[%2]").arg(QLatin1String(atlas), picture.Word())));

    if (const Written view = row.Take(u"seen"); view.IsWord())
        row.Set("BackgroundImage", view.Says(QStringLiteral("StoryBG.spriteatlas[%1]").arg(view.Word())));

    const Written stands = row.Take(u"stands");
    if (stands.IsNothing()) return;
    constexpr double middle = 1188, pointsToAUnit = 400;
    bool isX = false, isY = false;
    const auto& spot = stands.Items();
    const double x = spot.size() == 2 ? spot[0].Word().toDouble(&isX) : 0;
    const double y = spot.size() == 2 ? spot[1].Word().toDouble(&isY) : 0;
    if (!isX || !isY) throw Mistake{stands.Where(), QStringLiteral("a place stands at [x, y] of the chart")};
    row.Set("Position", Written::List({stands.Says(QString::number((x - middle) / pointsToAUnit)),
                                       stands.Says(QString::number((middle - y) / pointsToAUnit))},
                                      stands.Where()));
}

/// `days: 3-5` offers the quest on these days, `days: 7` on this one. The pin on the map tells its level.
void WriteOutQuest(Written& row, const QString&, ShortForms&) {
    static const char* const pins[] = {"Easy", "Normal", "Hard", "Elite", "Boss"};
    if (const Written* level = row.Find(u"level"); level && !row.Find(u"QuestDifficulty"))
        if (const int number = level->Word().toInt(); number >= 1 && number <= 5)
            row.Set("QuestDifficulty", level->Says(QLatin1String(pins[number - 1])));

    // A story has a row for each hero.
    for (const char* moment : {"chosen", "starts with", "won"}) {
        std::vector<Written> stories = row.Take(QString::fromLatin1(moment)).AsList();
        for (Written& story : stories) story = story.Says(QStringLiteral("all ") + story.Word());
        if (!stories.empty()) row.Set(QString::fromLatin1(moment), Written::List(stories, stories.front().Where()));
    }
    const Written days = row.Take(u"days");
    if (days.IsNothing()) return;
    static const QRegularExpression form("^([0-9]+)(?:-([0-9]+))?$");
    const auto found = form.match(days.Word());
    const int first = found.captured(1).toInt();
    const int last = found.captured(2).isEmpty() ? first : found.captured(2).toInt();
    if (first < 1 || last < first) throw Mistake{days.Where(), QStringLiteral("days are written as 7 or 3-5")};
    std::vector<Written> pools = row.Take(u"in").AsList();
    for (int day = first; day <= last; ++day) pools.push_back(days.Says(PoolOf(day)));
    row.Set("in", Written::List(pools, days.Where()));
}

void WriteOutStageConfig(Written& row, const QString&, ShortForms&) {
    const Written* day = row.Find(u"day");
    if (day && !row.Find(u"pool")) row.Set("pool", day->Says(QStringLiteral("all ") + PoolOf(day->Word().toInt())));
}

}  // namespace Tessaryn::Oathvane::Baking
