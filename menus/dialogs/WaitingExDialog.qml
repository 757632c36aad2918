// WaitingExDialog.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The game waits for somebody else: a sign at the top while one can go on, in the middle when one can't.
Item {
    id: root

    property bool modal: false

    objectName: "WaitingExDialog"
    z: 1
    anchors.fill: parent

    Curtain { objectName: "Modal"; Node.active: root.modal }
    Plate {
        id: sign
        objectName: "Sign"
        x: (parent.width - width) / 2
        y: root.modal ? (parent.height - height) / 2 : Space.topBar + Space.group
        width: line.width + 70
        height: Math.max(96, words.height + 36)
        radius: Math.min(48, height / 2)
        Row {
            id: line
            anchors { verticalCenter: parent.verticalCenter; left: parent.left; leftMargin: 16 }
            spacing: Space.group
            Compass { size: 66; anchors.verticalCenter: parent.verticalCenter }
            Label {
                id: words
                objectName: "Text"
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(implicitWidth, root.width - 400)
                wrapMode: Text.Wrap
                font: Type.heading
            }
        }
    }
    StateAnimator {
        AnimatorState { name: "Open"; Track { target: root; property: "opacity"; from: 0; to: 1; duration: 0.25 } }
        AnimatorState { name: "Close"; Track { target: root; property: "opacity"; from: 1; to: 0; duration: 0.2 } }
    }
}
