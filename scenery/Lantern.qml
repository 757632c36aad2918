import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A lantern that swings on its cord, and the light that it throws. The item's place is where the cord is fixed.
Item {
    id: root

    property real cord: 60
    property real size: 96
    property real reach: 300
    property color tint: Qt.alpha(Colours.lamp, 0.69)
    property bool lit: true

    SequentialAnimation on rotation {
        loops: Animation.Infinite
        NumberAnimation { from: -1.6; to: 1.6; duration: 3200; easing.type: Easing.InOutSine }
        NumberAnimation { from: 1.6; to: -1.6; duration: 3200; easing.type: Easing.InOutSine }
    }
    Lamp { visible: root.lit; at: Qt.point(0, root.cord + root.size * 0.55); reach: root.reach; tint: root.tint }
    SoftLight {
        visible: root.lit
        x: -width / 2
        y: root.cord + root.size * 0.16
        width: root.size * 0.72
        height: root.size * 0.8
        heart: 0.8
    }
    Rectangle { x: -1.5; width: 3; height: root.cord + 6; color: Colours.abyss }
    Picture { x: -width / 2; y: root.cord; width: root.size; height: root.size; sprite: "SkillIcon.spriteatlas[lantern-flame]" }
}
