// DiceSelectUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Which dice an ultimate is for, and what they shall show.
Item {
    objectName: "DiceSelectUI"
    anchors.fill: parent

    Curtain {}
    Item { objectName: "HelpBtn"; Node.active: false; Button {} }
    Row {
        objectName: "Content"
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height / 2 - 330
        spacing: Space.group
    }
    Plate {
        objectName: "FaceShow"
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height / 2 + 40
        width: 780
        height: 168
        Repeater {
            model: 5
            Picture {
                id: face
                required property int index
                objectName: "Element" + index
                x: 30 + index * 148
                y: 22
                width: 124
                height: 124
                keepsShape: true
                DiceReplace { selector: mark }
                Button {}
                Rectangle { id: mark; objectName: "Mask"; Node.active: false; anchors.fill: parent; radius: Space.corner; color: "transparent"; border { width: 4; color: Colours.goldBright } }
            }
        }
    }
    Item {
        objectName: "ConfirmBtn"
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height / 2 + 344
        width: 460
        height: 124
        EmberButton { anchors.fill: parent; text: qsTr("So be it"); detail: number.text }
    }
    Item { objectName: "ShowOptional"; visible: false; Label { id: number; objectName: "Value" } }     // the button shows it
}
