// ReplaceRelicUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// No room for another relic; whoever opens it lays out the cards.
Item {
    objectName: "ReplaceRelicUI"
    anchors.fill: parent

    Curtain {}
    Item { objectName: "InfoNode"; anchors { fill: parent; topMargin: Space.topBar } }
    Item {
        objectName: "BottomBg"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Space.margin }
        height: 60
        Label {
            objectName: "PermanentHint"
            anchors.horizontalCenter: parent.horizontalCenter
            text: qsTr("Press a relic to see what it does")
            font: Type.heading
            color: Colours.goldBright
        }
        Row {
            objectName: "TransientHint"
            anchors.horizontalCenter: parent.horizontalCenter
            y: -60
            spacing: 24
            HintAnimate { hintBG_1: before; hintBG_2: after; hintText: words }
            Ornament { id: before; toLeft: true; length: 220; anchors.verticalCenter: parent.verticalCenter }
            Label { id: words; text: qsTr("Nine relics are as many as one can carry"); font: Type.heading }
            Ornament { id: after; length: 220; anchors.verticalCenter: parent.verticalCenter }
        }
    }
    Item { objectName: "Center"; anchors.centerIn: parent }
    CardZoom { objectName: "DetailPanel" }
}
