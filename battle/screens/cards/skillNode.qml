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

    readonly property bool onDark: face.kind === 2      // curses
    readonly property var signs: ["crossed-swords", "magic-palm", "death-skull", "lantern-flame", "anchor"]

    SetupSkillData {
        id: face
        scene: scene; skillIcon: icon; skillDecorate: decorate; skillTitle: title
        skillType: type; skillCost: cost.label; skillName: name; skillDesc: desc
    }
    Picture { id: scene; objectName: "Scene"; x: 8; y: 60 }
    Picture { id: decorate; objectName: "SkillDecorate"; x: 8; y: 60 }
    Picture { id: icon; objectName: "SkillIcon"; x: 78; y: 68; width: 144; height: 144; keepsShape: true }
    Picture { id: title; objectName: "SkillTitle"; x: -4; y: -4 }
    Text {
        id: name
        objectName: "SkillName"
        x: 58
        y: 8
        width: 226
        height: 52
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        font { family: Type.family; pixelSize: 31; bold: true }
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 22
        color: Colours.ink
    }
    Plate {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 218
        width: sign.width + type.width + 34
        height: 42
        radius: 21
        Row {
            anchors.centerIn: parent
            spacing: 6
            Icon { id: sign; name: root.signs[face.kind] ?? ""; size: 28; anchors.verticalCenter: parent.verticalCenter }
            Label { id: type; objectName: "SkillType"; font: Type.small; anchors.verticalCenter: parent.verticalCenter }
        }
    }
    RulesText {
        id: desc
        objectName: "SkillDesc"
        x: 18
        y: 264
        width: 264
        height: 148
        onDark: root.onDark
    }
    Item { objectName: "MaskPlace"; anchors.fill: parent }
    CostBadge { id: cost; x: -12; y: -12; label.objectName: "SkillCost"; affordable: face.affordable }
}
