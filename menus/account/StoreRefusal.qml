// StoreRefusal.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The store says when a minor may play.
Curtain {
    Panel {
        objectName: "Board"
        anchors.centerIn: parent
        width: 860
        height: 400
        title: qsTr("Not now")
        Label {
            objectName: "Text"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 36 }
            width: parent.width - 90
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            font: Type.heading
            color: Colours.inkSoft
        }
        GoldButton {
            objectName: "Close"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 }
            width: 300
            text: qsTr("Understood")
            BackKey {}
        }
    }
}
