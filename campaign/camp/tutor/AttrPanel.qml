// AttrPanel.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What a role has.
Column {
    width: parent?.width ?? 540

    component Attribute: Item {
        property alias sprite: sign.sprite
        width: parent.width
        height: 100
        Picture { id: sign; anchors.verticalCenter: parent.verticalCenter; width: 84; height: 84; keepsShape: true }
        StrongLabel { objectName: "CurrentValue"; x: 116; anchors.verticalCenter: parent.verticalCenter; font: Type.strongBanner; color: Colours.ink }
        Label { objectName: "ResultValue"; visible: false }     // on the next level, which nobody reaches on a journey
    }
    Attribute { objectName: "Hp"; sprite: "Look.spriteatlas[heart]" }
    Attribute { objectName: "Energy"; Node.active: false }
    Attribute { objectName: "Ornament"; Node.active: false }
}
