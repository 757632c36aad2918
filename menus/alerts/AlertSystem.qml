// AlertSystem.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The two kinds of toast: one drops in from above, the other fades in over the middle.
Item {
    id: root
    anchors.fill: parent
    Node.touch: Node.Through

    component Toast: Plate {
        property alias text: message
        /// A long text stays until it can have been read.
        readonly property real seconds: Math.max(2.2, message.implicitWidth / 300)
        opacity: 0
        width: Math.min(root.width - 200, message.implicitWidth + 120)
        height: message.height + 44
        radius: 34
        border { width: 3; color: Colours.goldLine }
        Label {
            id: message
            objectName: "Text"
            anchors.centerIn: parent
            width: Math.min(implicitWidth, root.width - 320)
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            font: Type.heading
        }
    }

    Item {
        objectName: "AlertPop"
        property bool atTop: false
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: atTop ? 34 : 150 }
        Toast { id: popped; objectName: "BG"; anchors.horizontalCenter: parent.horizontalCenter }
        FeedbackPlayer {
            SoundStep { sound: "Notice" }
            ChangeStep { target: popped; property: "opacity"; from: 0; to: 1; duration: 0.2 }
            ChangeStep { target: popped; property: "y"; from: -60; to: 0; duration: 0.35; easing.type: Easing.OutBack }
            ChangeStep { after: 0.2 + popped.seconds; target: popped; property: "opacity"; from: 1; to: 0; duration: 0.4 }
        }
    }
    Item {
        objectName: "AlertFade"
        anchors.centerIn: parent
        Toast { id: faded; objectName: "BG"; anchors.centerIn: parent }
        FeedbackPlayer {
            SoundStep { sound: "Notice" }
            ChangeStep { target: faded; property: "opacity"; from: 0; to: 1; duration: 0.6 }
            ChangeStep { after: faded.seconds; target: faded; property: "opacity"; from: 1; to: 0; duration: 0.6 }
        }
    }
}
