// Detail.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Explains a keyword, or a skill, beside a card. Its height follows its words.
Plate {
    id: root
    objectName: "Detail"
    width: 340
    height: 160

    SetDetail { name: name; desc: desc; skillNode: skill; skillIcon: icon }
    Row {
        x: 18
        height: 52
        spacing: 10
        Item {
            id: skill
            objectName: "SkillNode"
            width: Node.active ? 40 : 0
            height: 40
            anchors.verticalCenter: parent.verticalCenter
            Picture { id: icon; objectName: "SkillIcon"; width: 40; height: 40; keepsShape: true }
        }
        Label { id: name; objectName: "Name"; font: Type.heading; anchors.verticalCenter: parent.verticalCenter }
    }
    Parchment { anchors { fill: parent; margins: 6; topMargin: 54 } }
    RulesText {
        id: desc
        objectName: "Desc"
        x: 20
        y: 64
        width: parent.width - 40
        font: Type.small
        fontSizeMode: Text.FixedSize
        horizontalAlignment: Text.AlignLeft
    }
}
