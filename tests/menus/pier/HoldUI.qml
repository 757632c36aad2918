// HoldUI.prefab: worth being made beforehand
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

Item {
    objectName: "HoldUI"
    anchors.fill: parent
    Curtain {}
    Label { objectName: "Load"; anchors.centerIn: parent; font: Type.banner }
    GoldButton { objectName: "Up"; x: 60; y: 60; text: "Up" }
}
