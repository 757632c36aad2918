import QtQuick
import Oathvane.Canvas

/// Cards in rows that scroll, as many beside each other as there is room for.
RecyclingList {
    id: root

    property real cardScale: 0.8
    property alias centred: rows.centred

    // What sticks out of a card has room above it.
    itemSize: 430 * cardScale + 24
    delegate: Component { Item { width: root.width; height: root.height } }

    CardRows { id: rows; cardScale: root.cardScale }
}
