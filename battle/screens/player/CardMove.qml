// CardMove.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A card on its way to a pile, seen from behind.
Picture {
    objectName: "CardMove"
    width: 52
    height: 74

    SoftLight { anchors.centerIn: parent; width: 170; height: 190; tint: Colours.lamp; heart: 0.2 }
    Plate { anchors.fill: parent; radius: 8 }
    Rectangle { anchors.centerIn: parent; width: 22; height: 22; rotation: 45; antialiasing: true; color: Colours.ember; border { width: 2; color: Colours.goldBright } }
}
