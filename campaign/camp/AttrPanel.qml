// AttrPanel.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What a role has now, and on the next level.
Column {
    width: parent?.width ?? 540

    component Attribute: Item {
        property alias sprite: sign.sprite
        property alias now: current.text
        property alias next: result.text
        width: parent.width
        height: 100
        Picture { id: sign; anchors.verticalCenter: parent.verticalCenter; width: 84; height: 84; keepsShape: true }
        StrongLabel { id: current; objectName: "CurrentValue"; x: 116; anchors.verticalCenter: parent.verticalCenter; font: Type.strongBanner; color: Colours.ink }
        Icon { x: 250; anchors.verticalCenter: parent.verticalCenter; name: "plain-arrow"; rotation: -90; size: 56; tint: Colours.parchmentLine }
        StrongLabel { id: result; objectName: "ResultValue"; x: 352; anchors.verticalCenter: parent.verticalCenter; font: Type.strongBanner; color: text === now ? Colours.ink : Colours.marksOnPaper.heal }
    }
    Attribute { objectName: "Hp"; sprite: "Look.spriteatlas[heart]" }
    Attribute { objectName: "Energy"; Node.active: false }
    Attribute { objectName: "Ornament"; Node.active: false }
}
