// WaterUI.prefab: behind everything
import QtQuick
import Oathvane.Canvas

Item {
    objectName: "WaterUI"
    anchors.fill: parent
    Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 200; color: "#3070a0" }
}
