// CardMove.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A card on its way to a pile: too quick to be read.
Picture {
    objectName: "CardMove"
    width: 46
    height: 66
    sprite: "Card.spriteatlas[Cardbattle_img_board]"
    SoftLight { z: -1; anchors.centerIn: parent; width: 150; height: 170; tint: Colours.lamp; heart: 0.2 }
}
