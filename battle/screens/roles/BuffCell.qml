// BuffCell.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What a role carries, with its layers: plum helps, wine harms.
Picture {
    objectName: "BuffCell"
    width: 30
    height: 52
    StrongLabel { objectName: "text"; anchors.horizontalCenter: parent.horizontalCenter; y: 24; font: Type.strongSmall }
}
