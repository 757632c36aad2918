// BellUI.prefab: a notice
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

Plate {
    objectName: "BellUI"
    anchors { right: parent.right; top: parent.top; margins: 60 }
    width: 420; height: 120
    Label { objectName: "Words"; anchors.centerIn: parent }
}
