import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Who waits at the place that was pressed, what it brings, and the way there. The enemies stand before the place itself.
Plate {
    id: root

    /// Where the place lies that it tells of, for the tail.
    property real pointsTo: height / 2

    width: Space.panel
    radius: 22
    border.width: 3

    component Award: Item {
        id: award
        property string text
        property bool arched: false
        property int chance: 100    ///< of a hundred such battles, so many bring it
        default property alias content: sign.data
        width: 116
        height: 138
        Item {
            width: parent.width
            height: 98
            clip: true
            Rectangle {     // a mate's card has an arch
                width: parent.width
                height: award.arched ? 150 : 98
                radius: award.arched ? 58 : 12
                border { width: 2.5; color: Colours.goldLine }
                gradient: Gradient {
                    GradientStop { position: 0; color: Colours.plum }
                    GradientStop { position: 1; color: Colours.plumDeep }
                }
            }
            Rectangle { visible: award.arched; y: 95; width: parent.width; height: 3; color: Colours.goldLine }
            Item { id: sign; anchors { fill: parent; bottomMargin: award.chance < 100 ? 22 : 0 } }
            StrongLabel {
                visible: award.chance < 100
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 4 }
                text: award.chance + "%"
                font: Type.strongSmall
                color: Colours.textMuted
            }
        }
        Item {
            objectName: "AwardType"
            y: 102
            width: parent.width
            Label { objectName: "Text"; anchors.horizontalCenter: parent.horizontalCenter; text: award.text; color: Colours.ink }
        }
    }

    Tail { y: Math.max(40, Math.min(root.height - 60, root.pointsTo)); rotation: 90; lineWidth: 3; line: root.border.color; fill: Colours.plum }
    Item {
        objectName: "BgTiny"
        x: 12
        y: 12
        width: 536
        height: parent.height
        Item {
            objectName: "TinyImg"
            width: 536
            height: 376
            clip: true
            Rectangle { anchors.fill: parent; color: Colours.abyss }
            Picture { objectName: "BattleBG"; width: 536; height: 168 }
            // The ground on which one will fight: the game puts the place's own landscape here, as wide as the figures need it.
            Item { objectName: "Landscape"; x: 268; y: 318; scale: 0.46 }
            Rectangle {     // what stands on the picture stays readable
                width: 536
                height: 90
                gradient: Gradient {
                    GradientStop { position: 0; color: Colours.curtain }
                    GradientStop { position: 1; color: Qt.alpha(Colours.curtain, 0) }
                }
            }
            // In the colour of the board, it rounds the corners of the picture.
            Rectangle { anchors { fill: parent; margins: -8 } color: "transparent"; radius: 22; border { width: 8; color: Colours.plum } }
        }
        Picture { objectName: "Difficulty"; x: 14; y: 12; width: 270; height: 52 }
        Parchment {
            y: 384
            width: 536
            height: root.height - 384 - 12 - 14 - 122 - 12
        }
        Label {
            objectName: "BattleName"
            x: 24
            y: 396
            width: 400
            font: Type.title
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 26
            color: Colours.emberDeep
        }
        Label {
            objectName: "BattleDesc"
            x: 24
            y: 448
            width: 488
            height: root.height - 340 - y
            wrapMode: Text.Wrap
            font: Type.heading
            fontSizeMode: Text.Fit
            minimumPixelSize: 22
            color: Colours.ink
        }
    }
    Item {
        objectName: "BgDetail"
        x: 12
        y: 12
        Item {
            objectName: "Detail"
            Item {
                objectName: "BgEnemy"
                y: 140
                Item {
                    objectName: "EnemyGroup"
                    width: 536
                    height: 214
                    Item {
                        objectName: "Viewport"
                        anchors.fill: parent
                        Row { objectName: "Content"; anchors.horizontalCenter: parent.horizontalCenter }
                    }
                }
                Item {
                    objectName: "EnemyIcon"
                    x: 452
                    y: -126
                    Plate {
                        width: 72
                        height: 42
                        radius: 21
                        Icon { x: 9; y: 7; name: "death-skull"; size: 28 }
                        StrongLabel { objectName: "Value"; x: 42; anchors.verticalCenter: parent.verticalCenter; color: "white" }
                    }
                }
                Picture { objectName: "arrowL" }
                Picture { objectName: "arrowR" }
            }
            Item {
                objectName: "BgAward"
                y: root.height - 330
                Rectangle { x: 24; y: 0; width: 488; height: 2; color: Colours.parchmentLine; opacity: 0.7 }
                ScrollArea {
                    id: awards
                    objectName: "AwardGroup"
                    x: 18
                    y: 16
                    width: 500
                    height: 138
                    vertical: false
                    Item {
                        objectName: "Viewport"
                        width: Math.max(awards.width, row.width)
                        height: parent.height
                        Row {
                            id: row
                            objectName: "Content"
                            anchors.horizontalCenter: parent.horizontalCenter
                            spacing: 12
                            Award { objectName: "Skill"; text: qsTr("Card"); Icon { anchors.centerIn: parent; name: "card-pick"; size: 62 } }
                            Award { objectName: "Partner"; arched: true; text: qsTr("Companion"); Icon { anchors.centerIn: parent; anchors.verticalCenterOffset: 4; name: "hood"; size: 62 } }
                            Award { objectName: "Coin"; Picture { anchors.centerIn: parent; width: 66; height: 66; sprite: "RelicIcon.spriteatlas[two-coins]" } }
                            Award { objectName: "Medal"; Picture { anchors.centerIn: parent; width: 62; height: 62; sprite: "RelicIcon.spriteatlas[ribbon-medal]" } }
                        }
                    }
                }
                Picture { objectName: "arrowL" }
                Picture { objectName: "arrowR" }
            }
        }
    }
}
