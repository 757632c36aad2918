// TipsPopup.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A word on the way: it fades by itself, and is in nobody's way.
Item {
    id: root
    objectName: "TipsPopup"
    z: 1
    anchors.fill: parent
    Node.touch: Node.Through

    Item {
        objectName: "Hint"
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: root.height * 0.3 }
        width: words.width + 130
        height: words.height + 40
        HintAnimate { hintBG_1: plate; hintBG_2: ornaments; hintText: words }
        Plate { id: plate; anchors.fill: parent; radius: Math.min(34, height / 2) }
        Item {
            id: ornaments
            anchors.fill: parent
            Ornament { toLeft: true; length: 150; anchors { right: parent.left; rightMargin: 14; verticalCenter: parent.verticalCenter } }
            Ornament { length: 150; anchors { left: parent.right; leftMargin: 14; verticalCenter: parent.verticalCenter } }
        }
        Label {
            id: words
            objectName: "Message"
            anchors.centerIn: parent
            width: Math.min(implicitWidth, root.width - 600)
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            font: Type.heading
        }
    }
}
