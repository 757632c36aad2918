// Mate.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// Somebody who would come along, face to face with the leader. As wide as the three cards, round the middle one.
Item {
    id: root
    objectName: "Mate"

    x: ((parent?.width ?? width) - width) / 2
    y: -186
    width: 1210
    height: 908

    SetupMate { id: setup; card: card; infoNode: info; skillNode: page; model: model; hp: hp }

    Item {
        id: card
        objectName: "Card"
        SoftLight { x: -170; y: 160; width: 800; height: 800; tint: Qt.alpha(Colours.lamp, 0.75); heart: 0.1 }
        Standing { objectName: "Lihui"; x: 240; y: 900; mirrored: true }
    }
    Plate {
        id: info
        objectName: "InfoNode"
        x: parent.width - width
        y: 186
        width: 580
        height: page.y + page.height + 8
        border { width: 3; color: Colours.rarity[setup.rarity] }
        Picture { id: model; objectName: "Model"; Node.active: false }
        StrongLabel {
            objectName: "Name"
            x: 30
            y: 18
            width: life.x - Space.part - x
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 32
            font: Type.strongLarge
            color: Colours.goldBright
        }
        Row {
            id: life
            anchors { right: parent.right; rightMargin: 26 }
            y: 24
            spacing: 10
            Picture { width: 56; height: 56; sprite: "Look.spriteatlas[heart]" }
            StrongLabel { id: hp; objectName: "Hp"; font: Type.strongTitle; color: "white"; anchors.verticalCenter: parent.verticalCenter }
        }
        Parchment {
            id: page
            objectName: "SkillNode"
            x: 8
            y: 94
            width: parent.width - 16
            height: skills.height + 44
            Column {
                id: skills
                x: 20
                y: 22
                width: parent.width - 40
                spacing: 20
                Repeater {
                    model: 3
                    // What it does can be read at once; held, its sign opens a box.
                    Row {
                        required property int index
                        objectName: "Skills" + index
                        spacing: 18
                        SkillSign { objectName: "Sign" }
                        Column {
                            width: skills.width - 90
                            Label { objectName: "Title"; font: Type.strongHeading; color: Colours.ink }
                            RulesText { objectName: "Rules"; width: parent.width; horizontalAlignment: Text.AlignLeft; fontSizeMode: Text.FixedSize }
                        }
                    }
                }
            }
        }
    }
}
