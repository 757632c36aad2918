#pragma once
#include "engine/motion/clips/ClipLibrary.h"
#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// Lays a page of QML above the game, for whoever draws a screen that has no code yet:
///
///     page Shop.qml
///
/// It is looked for beside the script. The page may use what screens may use, and `ClipFrame`. In a folder of its own
/// beside the game's rooms, `data/qml/shop/`, it finds the parts of cards by `import "../cards"`. An empty item that
/// is called "card:Feint", "mate:Garth" or "relic:WarDrum" is filled with that card, as wide as the item; with
/// `property real free: 131` as one of a hand.
class Pages {
public:
    explicit Pages(Rehearsal& rehearsal);

private:
    void Lay(const QString& file);
    void Fill(QQuickItem& item);
    void ShowCard(QQuickItem& place, const QString& kind, const QString& name);

    Rehearsal& rehearsal;
    ClipLibrary clips;
    QPointer<Node> page;
};

}  // namespace Tessaryn::Oathvane::Game
