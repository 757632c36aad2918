// BuffRow.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A buff of the role popup, with its layers, in words.
Picture {
    objectName: "BuffRow"
    width: parent ? parent.width : 648
    height: Math.max(92, words.height + 24)

    Picture {
        objectName: "BuffIcon"
        x: 16
        anchors.verticalCenter: parent.verticalCenter
        width: 42
        height: 73
        StrongLabel { objectName: "Layer"; anchors.horizontalCenter: parent.horizontalCenter; y: 35; font: Type.strongBody }
    }
    Column {
        id: words
        x: 78
        width: parent.width - 98
        anchors.verticalCenter: parent.verticalCenter
        Label { objectName: "Name"; font: Type.strongHeading; color: Colours.marksOnPaper.key }
        RulesText { objectName: "Desc"; width: parent.width; horizontalAlignment: Text.AlignLeft; fontSizeMode: Text.FixedSize; lineHeight: 1.02 }
    }
}
