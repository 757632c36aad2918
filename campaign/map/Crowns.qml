import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// How the war stands: the realm of the heron in the west, that of the rose in the east, and the front between them. Hangs from
/// the status bar. The stronger one comes on the days that matter, so its arms are lit.
Item {
    id: root
    objectName: "Camp"

    property int heron: 100
    property int rose: 100

    readonly property real front: Math.max(0.1, Math.min(0.9, heron / (heron + rose)))

    width: 500
    height: 46

    component Force: Item {
        property alias number: value.text
        property bool stronger
        width: 60
        height: parent.height
        StrongLabel { id: value; objectName: "Value"; anchors.centerIn: parent; color: parent.stronger ? "white" : Colours.textMuted }
    }
    component Arms: Item {
        property alias sprite: arms.sprite
        property bool stronger
        y: 1
        width: 56
        height: 64
        SoftLight { visible: parent.stronger; anchors.centerIn: parent; width: 170; height: 170; tint: Colours.flame; heart: 0; opacity: 0.9 }
        Picture { id: arms; objectName: "Image"; anchors.fill: parent }
    }

    Rectangle {
        anchors.fill: parent
        radius: 12
        color: Colours.plumDeep
        border { width: 2; color: Colours.goldLine }
        Rectangle { x: 2; width: parent.width - 4; height: 8; color: Colours.plumDeep }
    }
    Item {
        id: line
        objectName: "Scrollbar"
        anchors.centerIn: parent
        width: 270
        height: 12
        Rectangle { anchors.fill: parent; radius: 6; color: Colours.heron }
    }
    Rectangle {
        id: red
        objectName: "RedBar"
        x: line.x + line.width * root.front
        y: line.y
        width: line.x + line.width - x
        height: 12
        radius: 6
        color: Colours.rose
        Behavior on x { NumberAnimation { duration: Motion.slow; easing.type: Easing.OutCubic } }
    }
    Rectangle { anchors.verticalCenter: parent.verticalCenter; x: red.x - 11; width: 22; height: 22; rotation: 45; antialiasing: true; color: Colours.flame; border { width: 2; color: Colours.goldBright } }
    Force { objectName: "EnglandForce"; x: 46; number: root.heron; stronger: root.heron > root.rose }
    Force { objectName: "FranceForce"; x: parent.width - 106; number: root.rose; stronger: root.rose > root.heron }
    Arms { objectName: "England"; x: -14; stronger: root.heron > root.rose; sprite: "Imgs.spriteatlas[item_flagengland]" }
    Arms { objectName: "France"; x: parent.width - 42; stronger: root.rose > root.heron; sprite: "Imgs.spriteatlas[item_flagfrance]" }
}
