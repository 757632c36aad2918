// CompassUI.prefab: in front of everything
import QtQuick
import Oathvane.Canvas

Item {
    objectName: "CompassUI"
    anchors.fill: parent
    Rectangle {
        width: parent.width
        height: 90
        color: "#403020"
        Text { objectName: "Course"; anchors.centerIn: parent; font.pixelSize: 36; color: "white" }
        SampleButton { objectName: "Back"; x: 20; y: 10; text: "Back" }
    }
}
