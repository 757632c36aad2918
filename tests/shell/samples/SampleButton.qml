import QtQuick
import Oathvane.Canvas

Rectangle {
    property alias text: label.text
    width: 260
    height: 70
    radius: 8
    color: "#e0b060"
    Text { id: label; anchors.centerIn: parent; font.pixelSize: 30 }
    Button {}
}
