import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The button below a zoomed card, with what it costs.
Picture {
    id: root

    implicitWidth: 360
    implicitHeight: 100
    width: Math.max(360, words.width + 130)
    height: 100

    AudioTrigger { id: sound; sound: board.visible ? "Coins" : "DefaultBtnSound"; takes: board.visible ? 2 : 0 }
    Button { onClicked: sound.PlayBtnSound() }
    PublicButton { btnText: label; board: board; price: price; upperLeft: upper; lowerRight: lower }

    Picture { id: upper; objectName: "UpperLeft"; x: 14; y: 12; width: 26; height: 26; opacity: 0.8 }
    Picture { id: lower; objectName: "LowerRight"; x: parent.width - 40; y: parent.height - 38; width: 26; height: 26; rotation: 180; opacity: 0.8 }
    Row {
        id: words
        anchors.centerIn: parent
        spacing: 18
        Label { id: label; objectName: "BtnText"; font: Type.title; anchors.verticalCenter: parent.verticalCenter }
        Row {
            id: board
            objectName: "Board"
            visible: Node.active
            anchors.verticalCenter: parent.verticalCenter
            spacing: 14
            Icon { name: "two-coins"; size: 52; anchors.verticalCenter: parent.verticalCenter }
            StrongLabel {
                id: price
                property bool affordable: true
                objectName: "Price"
                anchors.verticalCenter: parent.verticalCenter
                font: Type.strongTitle
                color: affordable ? "white" : Colours.lacking
            }
        }
    }
}
