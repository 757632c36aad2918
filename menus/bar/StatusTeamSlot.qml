// StatusTeamSlot.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One of the four who travel in the line, small: who it is, and how much life is left. The leader, first in the row, is larger.
Item {
    id: root
    objectName: "StatusTeamSlot"

    readonly property bool leads: Positioner.isFirstItem
    readonly property real disc: leads ? 80 : 68

    width: disc + 8
    height: 96

    // Behind the face, so that one still sees whose it is.
    SoftLight {
        visible: alarm.Node.active
        anchors.centerIn: frame
        width: frame.width * 1.9
        height: width
        tint: Colours.foeLife
        heart: 0.4
        SequentialAnimation on opacity {
            running: alarm.Node.active
            loops: Animation.Infinite
            NumberAnimation { from: 1; to: 0.45; duration: Motion.slow; easing.type: Easing.InOutSine }
            NumberAnimation { from: 0.45; to: 1; duration: Motion.slow; easing.type: Easing.InOutSine }
        }
    }
    Picture { id: frame; objectName: "BG"; anchors.horizontalCenter: parent.horizontalCenter; y: 84 - root.disc; width: root.disc; height: root.disc }
    SoftLight { visible: frame.Node.active; anchors { fill: frame; margins: 3 } tint: Colours.shadow; heart: 0 }     // so that a pale face stands out from a pale frame
    Picture { objectName: "Icon"; anchors.centerIn: frame; width: root.disc * (root.leads ? 0.9 : 0.72); height: width; keepsShape: true }
    // Hardly any life left: the one thing in the bar that calls out.
    Item {
        id: alarm
        objectName: "Mask"
        Node.active: false
        anchors.fill: frame
        Rectangle { anchors.fill: parent; radius: width / 2; color: Qt.alpha(Colours.foe, 0.45); border { width: 4; color: Colours.lacking } }
    }
    Rectangle {
        objectName: "Hp"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 77
        width: 68
        height: 16
        radius: 8
        color: Colours.plumDeep
        Rectangle {
            objectName: "Content"
            height: parent.height
            radius: 8
            color: alarm.Node.active ? Colours.foeLife : Colours.friendLife
            Behavior on width { NumberAnimation { duration: Motion.calm; easing.type: Easing.OutCubic } }
        }
        Rectangle { anchors.fill: parent; radius: 8; color: "transparent"; border { width: 2; color: Colours.goldLine } }
    }
    Rectangle {
        objectName: "Empty"
        Node.active: false
        anchors.fill: frame
        anchors.margins: 5
        radius: width / 2
        color: Colours.plumDeep
        border { width: 2; color: Colours.ash }
        Icon { anchors.centerIn: parent; name: "person"; size: 34; tint: Colours.ash }
    }
}
