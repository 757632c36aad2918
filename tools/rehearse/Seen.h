#pragma once
#include <QQuickItem>

/// The game's picture as a player takes it in: what is hidden isn't there.
namespace Tessaryn {

bool CanBeSeen(const QQuickItem& item);
/// The topmost item below this one at a path that may begin anywhere; or none.
QQuickItem* FindTopmost(const QQuickItem& from, const QStringList& path);
/// The texts that an item shows, without those of the named items in it.
QString TextsOf(const QQuickItem& item);
/// The topmost named item from this one on that shows just this text; or none.
QQuickItem* FindText(QQuickItem& item, const QString& text);

}  // namespace Tessaryn
