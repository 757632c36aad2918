// Detail.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Explains a keyword, or a skill, beside a card. Its height follows its words.
Plate {
    id: root
    objectName: "Detail"
    width: 380
    height: 160

    readonly property var signs: ({
        Consume: "card-burn", Retain: "card-pick", Nihility: "soul", Assimilation: "card-exchange", Inherent: "card-draw",
        Remove: "card-discard", Shield: "shield", Energy: "arcing-bolt", Rage: "enrage", Combo: "crossed-slashes" })

    SetDetail { id: face; name: name; desc: desc; skillNode: skill; skillIcon: icon }
    Row {
        x: 16
        height: 54
        spacing: 10
        Picture {
            readonly property string sign: root.signs[face.keyword] ?? ""
            visible: sprite
            anchors.verticalCenter: parent.verticalCenter
            width: 40
            height: 40
            keepsShape: true
            sprite: face.buffImage.replace(/^\w+/, "BuffSign") || (sign && `RoleSkillIcon.spriteatlas[${sign}]`)
        }
        Picture {
            id: icon
            objectName: "SkillIcon"
            visible: skill.Node.active
            anchors.verticalCenter: parent.verticalCenter
            width: 40
            height: 40
            keepsShape: true
        }
        Label { id: name; objectName: "Name"; font: Type.strongHeading; color: Colours.goldBright; anchors.verticalCenter: parent.verticalCenter }
    }
    Item { id: skill; objectName: "SkillNode" }
    Parchment { anchors { fill: parent; margins: 6; topMargin: 54 } }
    RulesText {
        id: desc
        objectName: "Desc"
        x: 20
        y: 64
        width: parent.width - 40
        font: Type.body
        fontSizeMode: Text.FixedSize
        horizontalAlignment: Text.AlignLeft
    }
}
