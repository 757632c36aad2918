// StoreAccounts.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The store asks who plays.
Curtain {
    Panel {
        objectName: "Board"
        anchors.centerIn: parent
        width: 760
        height: 620
        title: qsTr("Who is playing?")
        component Account: GoldButton {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 620
            height: 96
            Icon { x: 34; anchors.verticalCenter: parent.verticalCenter; name: "person"; size: 44 }
            Label { objectName: "Name"; x: 100; anchors.verticalCenter: parent.verticalCenter; font: Type.heading }
            Label {
                objectName: "Age"
                anchors { right: parent.right; rightMargin: 40; verticalCenter: parent.verticalCenter }
                color: Colours.textMuted
            }
        }
        Account { objectName: "Account0"; y: 34 }
        Account { objectName: "Account1"; y: 148 }
        Account { objectName: "Account2"; y: 262 }
        GoldButton {
            objectName: "Cancel"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 }
            width: 280
            text: qsTr("Cancel")
            BackKey {}
        }
    }
}
