// DiceCard.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A die: the face on top, and small the six that it has.
Plate {
    objectName: "DiceCard"
    width: 230
    height: 330

    DiceCard { component: mark }
    Button {}
    Picture { objectName: "DiceFace"; anchors.horizontalCenter: parent.horizontalCenter; y: 24; width: 160; height: 160; keepsShape: true }
    Grid {
        objectName: "AllDiceFace"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 206
        columns: 3
        spacing: 8
        Repeater { model: 6; Picture { required property int index; objectName: "face" + index; width: 48; height: 48; keepsShape: true } }
    }
    Rectangle {
        id: mark
        objectName: "Mask"
        Node.active: false
        anchors { fill: parent; margins: -6 }
        radius: Space.corner + 6
        color: "transparent"
        border { width: 5; color: Colours.goldBright }
    }
}
