// ClerkUI.prefab: fades in, and out when it closes
import QtQuick
import Oathvane.Canvas

Item {
    id: root
    objectName: "ClerkUI"
    anchors.fill: parent
    Rectangle {
        anchors.centerIn: parent
        width: 500
        height: 300
        color: "#e8d8f0"
        SampleButton { objectName: "Leave"; x: 30; y: 200; text: "Leave" }
    }
    StateAnimator {
        AnimatorState { name: "Open"; Track { target: root; property: "opacity"; from: 0; to: 1; duration: 0.2 } }
        AnimatorState { name: "Close"; Track { target: root; property: "opacity"; from: 1; to: 0; duration: 0.5 } }
    }
}
