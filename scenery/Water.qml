import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Water between two banks: the sun lies on it, and two rows of waves slide against each other.
Item {
    id: root

    property string name
    property real sunAt: 1020
    property color sunlight: "#d0ffe0a8"

    width: 2040
    height: 130
    clip: true

    Picture { anchors.fill: parent; sprite: `Scenery.spriteatlas[${root.name}]` }
    SoftLight { x: root.sunAt - 200; width: 400; height: 260; y: -60; tint: root.sunlight; heart: 0.4 }
    Picture {
        sprite: "Scenery.spriteatlas[ford shades]"
        SequentialAnimation on x {
            loops: Animation.Infinite
            NumberAnimation { from: -26; to: 26; duration: 7000; easing.type: Easing.InOutSine }
            NumberAnimation { from: 26; to: -26; duration: 7000; easing.type: Easing.InOutSine }
        }
    }
    Picture {
        sprite: "Scenery.spriteatlas[ford glints]"
        SequentialAnimation on x {
            loops: Animation.Infinite
            NumberAnimation { from: 40; to: -40; duration: 5200; easing.type: Easing.InOutSine }
            NumberAnimation { from: -40; to: 40; duration: 5200; easing.type: Easing.InOutSine }
        }
        SequentialAnimation on opacity {
            loops: Animation.Infinite
            NumberAnimation { to: 0.35; duration: 1700; easing.type: Easing.InOutSine }
            NumberAnimation { to: 0.9; duration: 2100; easing.type: Easing.InOutSine }
        }
    }
}
