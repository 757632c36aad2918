// mask.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Parts one level from the next in the ring of a talent.
Picture {
    objectName: "mask"
    anchors.fill: parent
    Rectangle { anchors.horizontalCenter: parent.horizontalCenter; width: 5; height: 22; color: Colours.plumDeep }
}
