// OrImage.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Between two things of which only one can be had.
Picture {
    width: 84
    height: 602
    Rectangle { anchors.horizontalCenter: parent.horizontalCenter; y: 120; width: 2; height: parent.height - 240; color: Colours.goldLine; opacity: 0.6 }
    Rectangle {
        anchors.centerIn: parent
        width: 84
        height: 84
        radius: 42
        color: Colours.plumDeep
        border { width: 3; color: Colours.goldLine }
        Label { anchors.centerIn: parent; font: Type.heading; color: Colours.goldBright; text: qsTr("or") }
    }
}
