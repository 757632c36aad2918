import QtQuick
import Oathvane.Canvas

/// Light that breaks out behind something new or won, and turns slowly. Its middle is the item's place:
/// `Rays { x: card.x + card.width / 2; y: … }`, declared before the card.
Item {
    id: root

    property real reach: 700
    property color tint: Colours.lamp

    SoftLight {
        x: -width / 2
        y: -height / 2
        width: root.reach * 2.4
        height: root.reach * 2
        tint: Qt.alpha(root.tint, 0.85)
        heart: 0.15
    }
    Item {
        NumberAnimation on rotation { from: 0; to: 360; duration: 100000; loops: Animation.Infinite }
        Repeater {
            model: 14
            Picture {
                required property int index
                x: -width / 2
                y: -height
                width: root.reach * (index % 2 ? 0.2 : 0.32)
                height: root.reach
                transformOrigin: Item.Bottom
                rotation: index * 360 / 14
                sprite: "Effect.spriteatlas[ray]"
                tint: Qt.alpha(Colours.sun, 0.26)
            }
        }
    }
}
