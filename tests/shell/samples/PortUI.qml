// PortUI.prefab
import QtQuick
import Oathvane.Canvas

Item {
    objectName: "PortUI"
    anchors.fill: parent
    Rectangle {
        anchors.centerIn: parent
        width: 700
        height: 400
        color: "#f0e6d0"
        Text { objectName: "Title"; x: 30; y: 30; font.pixelSize: 40; text: "Port" }
        SampleButton { objectName: "Market"; x: 30; y: 130; text: "Market" }
        SampleButton { objectName: "Clerk"; x: 30; y: 230; text: "Clerk" }
        SampleButton { objectName: "Sail"; x: 330; y: 130; text: "Set sail" }
    }
}
