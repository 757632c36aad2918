import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// Who the chosen mate is: how they will stand in the row, what they are good at, and their three skills. One of these is
/// told below while its sign is held.
Plate {
    id: root

    width: Space.panel
    radius: 22
    border.width: 3
    SetMateInfo { icon: figure; biasRes: kind; bias: bias; hp: life.label; lihui: shadow; skills: signs; skillDetail: words }

    Item {
        id: strip
        x: 12
        y: 12
        width: parent.width - 24
        height: parent.height - 480
        clip: true
        /// On higher screens, they are larger.
        readonly property real tall: Math.max(1, Math.min(1.3, height / 440))
        Rectangle {
            anchors.fill: parent
            radius: 14
            gradient: Gradient {
                GradientStop { position: 0; color: Colours.night }
                GradientStop { position: 0.6; color: Colours.dusk }
                GradientStop { position: 1; color: Colours.afterglow }
            }
        }
        SoftLight { x: 60; y: parent.height - 440 * strip.tall; width: 560; height: 500 * strip.tall; tint: "#c0ffd9a0"; heart: 0.2 }
        // The portrait is the shadow that the fire throws on the cloth behind them.
        Picture { id: shadow; objectName: "Lihui"; x: 400 - width / 2; y: parent.height + 18 - height; width: 460 * strip.tall; height: 518 * strip.tall; tint: "#3a2436"; opacity: 0.5 }
        Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 40; color: Colours.earth }
        SoftLight { x: 60; y: parent.height - 36; width: 260; height: 44; tint: Colours.shadow }
        Picture { id: figure; objectName: "Icon"; x: Math.max(4, 190 - width / 2); y: parent.height - 6 - height; width: 370 * strip.tall; height: width; ClipPlayer {} }
        Column {
            anchors { right: parent.right; rightMargin: 20; bottom: parent.bottom; bottomMargin: 20 }
            spacing: 12
            Picture {
                id: kind
                objectName: "BiasRes"
                anchors.right: parent.right
                width: bias.width + 84
                height: 54
                Label { id: bias; objectName: "Bias"; x: 60; anchors.verticalCenter: parent.verticalCenter }
            }
            LifeBar { id: life; width: 210; height: 44; label.objectName: "HP"; label.font: Type.strongBody }
        }
    }
    Parchment {
        x: 12
        y: strip.y + strip.height + 10
        width: parent.width - 24
        height: parent.height - y - 12
        Row {
            id: signs
            objectName: "Skills"
            x: (parent.width - width) / 2
            y: 24
            spacing: 30
            Repeater {
                model: 3
                Item {
                    id: sign
                    required property int index
                    property bool held: false
                    objectName: "Skills" + index
                    width: 132
                    height: 132
                    ButtonEvents {}
                    Rectangle {
                        objectName: "Mask"
                        anchors.fill: parent
                        radius: 24
                        border { width: sign.held ? 5 : 2; color: sign.held ? Colours.goldBright : Colours.goldLine }
                        gradient: Gradient {
                            GradientStop { position: 0; color: sign.held ? Colours.dusk : Colours.plum }
                            GradientStop { position: 1; color: sign.held ? Colours.plum : Colours.plumDeep }
                        }
                        Picture { objectName: "SkillIcon"; keepsShape: true; anchors { fill: parent; margins: 16 } }
                    }
                    Item { objectName: "DescTrans"; x: 28 - parent.x - signs.x; y: parent.height + 20 }     // one place for all three
                }
            }
        }
        SkillRow { id: words; objectName: "SkillDetail"; Node.active: false; width: root.width - 80 }
        Label {
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: signs.height / 2 + 12 }
            visible: !words.visible
            text: qsTr("Hold a skill to read more")
            color: Colours.inkSoft
            opacity: 0.7
        }
    }
}
