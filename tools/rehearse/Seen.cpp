#include "tools/rehearse/Seen.h"

#include <private/qquickitem_p.h>
#include <private/qquicktext_p.h>
#include <QTextDocumentFragment>

namespace Tessaryn {

bool CanBeSeen(const QQuickItem& item) {
    return item.isVisible() && item.opacity() > 0;
}

namespace {

/// Topmost first.
QList<QQuickItem*> FromTheTop(const QQuickItem& item) {
    QList<QQuickItem*> below = QQuickItemPrivate::get(&item)->paintOrderChildItems();
    std::reverse(below.begin(), below.end());
    return below;
}

/// The topmost item at the end of the path, which begins with a named item directly below this one.
QQuickItem* Follow(const QQuickItem& from, const QStringList& path, int place) {
    for (QQuickItem* child : FromTheTop(from)) {
        if (!CanBeSeen(*child)) continue;
        QQuickItem* found = nullptr;
        if (child->objectName().isEmpty())
            found = Follow(*child, path, place);
        else if (child->objectName() == path[place])
            found = place + 1 == path.size() ? child : Follow(*child, path, place + 1);
        if (found) return found;
    }
    return nullptr;
}

void GatherTexts(const QQuickItem& item, QStringList& texts) {
    if (const auto* text = qobject_cast<const QQuickText*>(&item)) {
        const QString shown = text->text();
        const bool isPlain = text->textFormat() == QQuickText::PlainText || !Qt::mightBeRichText(shown);
        const QString plain = isPlain ? shown : QTextDocumentFragment::fromHtml(shown).toPlainText();
        if (!plain.isEmpty()) texts += plain;
    }
    for (const QQuickItem* child : QQuickItemPrivate::get(&item)->paintOrderChildItems())
        if (child->objectName().isEmpty() && CanBeSeen(*child)) GatherTexts(*child, texts);
}

}  // namespace

QQuickItem* FindTopmost(const QQuickItem& from, const QStringList& path) {
    for (QQuickItem* child : FromTheTop(from)) {
        if (!CanBeSeen(*child)) continue;
        if (QQuickItem* deeper = FindTopmost(*child, path)) return deeper;
        if (child->objectName() != path.first()) continue;
        if (QQuickItem* found = path.size() == 1 ? child : Follow(*child, path, 1)) return found;
    }
    return nullptr;
}

QString TextsOf(const QQuickItem& item) {
    QStringList texts;
    GatherTexts(item, texts);
    return texts.join(u' ');
}

QQuickItem* FindText(QQuickItem& item, const QString& text) {
    for (QQuickItem* child : FromTheTop(item)) {
        if (!CanBeSeen(*child)) continue;
        if (QQuickItem* found = FindText(*child, text)) return found;
    }
    return !item.objectName().isEmpty() && TextsOf(item) == text ? &item : nullptr;
}

}  // namespace Tessaryn
