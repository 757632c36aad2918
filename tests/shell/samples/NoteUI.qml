// NoteUI.prefab: a dialog that closes itself
import QtQuick
import Oathvane.Canvas

Item {
    objectName: "NoteUI"
    anchors.fill: parent
    Rectangle {
        anchors.centerIn: parent
        width: 420
        height: 220
        color: "#fff8c0"
        Text { objectName: "Words"; x: 20; y: 20; font.pixelSize: 32 }
        SampleButton { objectName: "Close"; x: 80; y: 120; text: "Close" }
    }
}
