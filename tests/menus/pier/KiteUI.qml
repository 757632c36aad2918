// KiteUI.prefab: a pop-up that nobody fills
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

Plate {
    objectName: "KiteUI"
    x: 120; y: 160; width: 320; height: 220
    Label { anchors.centerIn: parent; text: "A kite" }
}
