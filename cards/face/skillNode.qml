// skillNode.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The face of a skill card.
Item {
    id: root
    objectName: "skillNode"
    width: 300
    height: 430

    /// In the hand: how much of the card is seen beside its right neighbour. Name, sign and text keep to that part. 0 elsewhere.
    property real free: 0
    /// In the hand: where the screen ends.
    property real foot: height
    readonly property real room: free > 0 && free < 290 ? free : width
    readonly property bool covered: room < width
    readonly property bool narrow: room < 200
    /// There is room only for what counts: the numbers and keywords of the text, if it has any.
    readonly property bool digested: narrow && digest.rules

    readonly property bool onDark: face.kind === 2      // curses
    readonly property var signs: ["crossed-swords", "magic-palm", "death-skull", "lantern-flame", "anchor"]

    SetupSkillData {
        id: face
        scene: scene; skillIcon: icon; skillDecorate: decorate; skillTitle: title
        skillType: type; skillCost: cost.label; skillName: name; skillDesc: desc
    }
    Picture { id: scene; objectName: "Scene"; x: 8; y: 60 }
    Picture { id: decorate; objectName: "SkillDecorate"; x: 8; y: 60 }
    Picture { id: icon; objectName: "SkillIcon"; x: (root.room - width) / 2; y: 68; width: 144; height: 144; keepsShape: true }
    Picture { id: title; objectName: "SkillTitle"; x: -4; y: -4 }
    Text {
        id: name
        objectName: "SkillName"
        x: 58
        y: 8
        width: root.room - 74
        height: 52
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        readonly property bool wraps: root.narrow || least.advanceWidth > width
        TextMetrics { id: least; font { family: Type.family; pixelSize: 22; bold: true } text: name.text }
        font { family: Type.family; pixelSize: wraps ? 24 : 31; bold: true }
        wrapMode: wraps ? Text.WordWrap : Text.NoWrap
        lineHeight: wraps ? 0.84 : 1
        fontSizeMode: wraps ? Text.Fit : Text.HorizontalFit
        minimumPixelSize: wraps ? 18 : 22
        color: Colours.ink
    }
    Plate {
        visible: type.text
        x: (root.room - width) / 2
        y: 218
        width: sign.width + type.width + 34
        height: 42
        radius: 21
        Row {
            anchors.centerIn: parent
            spacing: 6
            Icon { id: sign; name: root.signs[face.kind] ?? ""; size: 28; anchors.verticalCenter: parent.verticalCenter }
            Label { id: type; objectName: "SkillType"; font: Type.small; color: Colours.cardKind[face.kind]; anchors.verticalCenter: parent.verticalCenter }
        }
    }
    component Desc: RulesText {
        x: root.covered ? 14 : 18
        y: root.free ? 256 : 264
        width: root.room - (root.covered ? 32 : 36)     // the neighbour leans over the foot
        height: Math.min(148, root.foot - y)
        lineHeight: root.free ? 1 : 1.12
        verticalAlignment: root.free ? Text.AlignTop : Text.AlignVCenter
        onDark: root.onDark
    }
    Desc { id: desc; objectName: "SkillDesc"; visible: !root.digested }
    Desc {
        id: digest
        visible: root.digested
        height: Math.min(110, root.foot - y)    // rather a smaller line than a broken one
        font: Type.strongHeading
        // A number counts with its measure word: "1 层{key 力量}".
        rules: desc.rules.split("\n").map(line => (line.match(/(\d+ ?[^\d\s{}]?)?\{[^}]*\}/g) ?? []).join(" ")).filter(line => line).join("\n")
    }
    // What the energy doesn't pay for stands back in the dusk.
    Picture { visible: !face.affordable; anchors.centerIn: parent; sprite: "Card.spriteatlas[Mask_Skill]"; opacity: 0.5 }
    Item { objectName: "MaskPlace"; anchors.fill: parent }
    CostBadge { id: cost; x: -12; y: -12; label.objectName: "SkillCost"; affordable: face.affordable }
}
