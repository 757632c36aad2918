import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// How well a visitor knows the player: how many lanterns he lights.
Item {
    objectName: "favorability"

    width: parent ? parent.width : 500
    height: 52
    Label { objectName: "Text"; anchors.verticalCenter: parent.verticalCenter; font: Type.heading; color: Colours.goldBright }
    Row {
        objectName: "pips"
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: 4
        Repeater {
            model: 5
            Picture {
                required property int index
                objectName: `Image (${index})`
                width: 52
                height: 52
            }
        }
    }
}
