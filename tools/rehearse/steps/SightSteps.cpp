#include <private/qquickitem_p.h>
#include <QRegularExpression>

#include "engine/kernel/EventBus.h"
#include "engine/kernel/Log.h"
#include "tools/rehearse/Seen.h"
#include "tools/rehearse/steps/Steps.h"

namespace Tessaryn {
namespace {

void PrintTree(Rehearsal& rehearsal, const QQuickItem& item, int depth) {
    const bool isNamed = !item.objectName().isEmpty();
    if (isNamed) {
        const QString text = TextsOf(item);
        rehearsal.Print(QString(2 * depth, u' ') + item.objectName() +
                        (text.isEmpty() ? QString() : QStringLiteral("  \"%1\"").arg(text)));
    }
    for (const QQuickItem* child : QQuickItemPrivate::get(&item)->paintOrderChildItems())
        if (CanBeSeen(*child)) PrintTree(rehearsal, *child, isNamed ? depth + 1 : depth);
}

}  // namespace

void AddSightSteps(Rehearsal& rehearsal) {
    rehearsal.AddStep("tree", [&](const QStringList& words) {
        PrintTree(rehearsal, words.isEmpty() ? *rehearsal.Game().Canvas().Surface() : rehearsal.Shown(words[0]).Item(),
                  0);
    });
    rehearsal.AddStep(
        "text", [&](const QStringList& words) { rehearsal.Print(TextsOf(rehearsal.Shown(Word(words, 0)).Item())); });
    rehearsal.AddStep("picture", [&](const QStringList& words) {
        if (!rehearsal.Picture().save(Word(words, 0))) throw Fault("can't write " + words[0]);
    });
    rehearsal.AddStep("resize", [&](const QStringList& words) {
        const QStringList size = Word(words, 0).split(u'x');
        rehearsal.Resize({size.value(0).toInt(), size.value(1).toInt()});
    });
    rehearsal.AddStep("events", [&](const QStringList& words) {
        auto& events = rehearsal.Get<EventBus>();
        if (Word(words, 0) != "on") return events.Watch(nullptr);
        events.Watch([&](const QString& event) {
            rehearsal.Print(QStringLiteral("%1 %2").arg(rehearsal.Game().Loop().Now(), 0, 'f', 3).arg(event));
        });
    });
    rehearsal.AddStep(
        "expect",
        [&](const QStringList& words) {
            const QString &wanted = words[0], &found = rehearsal.LastPrinted();
            const bool holds =
                wanted.startsWith(u'~') ? QRegularExpression(wanted.mid(1)).match(found).hasMatch() : found == wanted;
            if (!holds) throw Fault("found: " + found);
        },
        Rehearsal::When::Always);
}

}  // namespace Tessaryn
