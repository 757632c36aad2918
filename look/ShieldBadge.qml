import QtQuick
import Oathvane.Canvas

/// How much shield a role has; it lies on the end of the life bar.
Picture {
    property alias text: points.text

    width: 48
    height: 60
    sprite: "Look.spriteatlas[shield]"
    StrongLabel {
        id: points
        objectName: "text"
        anchors { centerIn: parent; verticalCenterOffset: -4 }
        font: text.length > 2 ? Type.strongSmall : Type.strongBody
        color: "white"
    }
}
