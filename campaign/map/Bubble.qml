// Bubble.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// At the edge of the view: something waits further on in this direction. Its picture turns, what it says stays upright.
Item {
    id: root
    objectName: "Bubble"

    /// What it leads to, as `Stage` has it.
    property string kind
    readonly property real way: image.rotation * Math.PI / 180

    width: 84
    height: 124
    Button { onClicked: steps.PlayBtnSound() }
    AudioTrigger { id: steps; sound: "MapStep"; takes: 3 }

    SoftLight { anchors.centerIn: parent; width: 160; height: 160; tint: Qt.alpha(Colours.abyss, 0.44); heart: 0 }
    Picture { id: image; objectName: "Image"; anchors.fill: parent }
    Picture { objectName: "Type"; anchors.centerIn: parent; width: 46; height: 46; keepsShape: true }
    // How hard it is, on the side that looks back to the map
    Plate {
        objectName: "Describe"
        x: 42 + 62 * Math.sin(root.way) - width / 2
        y: 62 - 54 * Math.cos(root.way) - height / 2
        width: 66
        height: 36
        radius: 18
        Picture { objectName: "Star"; x: 7; y: 5; width: 26; height: 26 }
        StrongLabel { objectName: "Value"; x: 38; anchors.verticalCenter: parent.verticalCenter; font: Type.strongSmall; color: "white" }
    }
}
