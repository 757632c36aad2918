// SingleGameEndUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// The end of a run, on the ridge from which it set out: the company in the sun, or one who is left in the moonlight. Below
/// lies what the road has earned.
Item {
    id: root
    objectName: "SingleGameEndUI"
    anchors.fill: parent
    Node.touch: Node.Solid

    property bool won: true
    /// Clare holds it herself; behind the others it stands on the hill.
    readonly property bool carriesBanner: leader.sprite.includes("Clare")

    readonly property real ridge: 606 + (height - 1080) * 0.8       // top of the hill
    readonly property color light: won ? Colours.goldBright : "#c3cad8"
    readonly property string experienceSign: "TalentIcon.spriteatlas[upgrade]"
    readonly property string medalSign: "RelicIcon.spriteatlas[ribbon-medal]"

    /// One of the company, dark against the sun: feet on the hill, so far from its top.
    component Friend: Picture {
        property string name
        property real from
        property real stature: 0.7
        width: 320 * stature
        height: 340 * stature
        x: root.width / 2 + from - 160 * stature
        y: root.ridge + 8 + Math.abs(from) * 0.11 - 322 * stature
        sprite: `Dusk.spriteatlas[${name}]`
    }
    /// What fades in on the way, as an image without a sprite of its own.
    component Line: Picture {
        objectName: "line"
        opacity: tint.a
    }
    component Parting: Line {
        width: 2
        height: 170
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Colours.goldLine, 0) }
                GradientStop { position: 0.5; color: Colours.goldLine }
                GradientStop { position: 1; color: Qt.alpha(Colours.goldLine, 0) }
            }
        }
    }
    component Digit: StrongLabel { font: Type.strongBanner; color: root.light }
    /// A total whose digits roll in one after another, the first first: each shows the lower of its two texts.
    component Total: Row {
        objectName: "maskView"
        Digit { objectName: "add"; text: "+" }
        Repeater {
            model: 4
            Item {
                required property int index
                width: lower.text ? 46 : 0
                height: lower.height
                clip: true
                Digit { id: lower; objectName: `addExp${parent.index + 1}` }
                Digit { objectName: `addExp${parent.index + 1} (1)`; y: -lower.height }
            }
        }
    }
    component Gain: Row {
        id: gain
        property int number
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 4
        Picture { objectName: `Image (${gain.number})`; width: 26; height: 26; keepsShape: true; anchors.verticalCenter: parent.verticalCenter; sprite: gain.number === 1 ? root.experienceSign : root.medalSign }
        Label { objectName: `Text (${gain.number})`; font: Type.small; color: Colours.textMuted }
    }
    component Bar: Item {
        property alias value: slider.value
        property alias color: filled.color
        default property alias content: filled.data
        width: parent.width
        height: 30
        Slider { id: slider; interactable: false }
        Rectangle { id: filled; x: 4; y: 4; width: Math.max(height, (parent.width - 8) * slider.value); height: 22; radius: 11 }
    }

    // ── the ridge ──
    Item {
        anchors.fill: parent
        clip: true
        Dusk { width: parent.width; height: root.ridge + 335; withPeople: false; withBanner: root.won && !root.carriesBanner; bannerAt: 1110 }
        Rectangle { y: root.ridge + 334; width: parent.width; height: parent.height; color: Colours.abyss }
        Item {
            visible: root.won
            Friend { name: "mage"; from: -420 }
            Friend { name: "wolf"; from: -270; stature: 0.46 }
            Friend { name: "swordsman"; from: 300 }
            Friend { name: "archer"; from: 440 }
        }
        Item {
            visible: !root.won
            anchors.fill: parent
            Rectangle { anchors.fill: parent; color: "#a8101a36" }
            SoftLight { x: root.width / 2 - 700; y: root.ridge - 850; width: 1400; height: 1400; tint: "#90a8c0e8"; heart: 0.4 }
        }
        SoftLight { x: root.width / 2 - 420; y: root.ridge - 460; width: 840; height: 640; tint: root.won ? "#c0ffdca0" : "#70b8ccf0"; heart: 0.3 }
    }
    Standing {
        id: leader
        objectName: "Image"
        x: root.width / 2 - 10
        y: root.ridge + 26
        size: 0.53 * 900 / (picture.implicitHeight || 900)
        tint: root.won ? "white" : "#b4c0e0"
        picture.saturation: root.won ? 1 : 0.7
    }

    // ── what it earned ──
    Picture {
        id: board
        objectName: "BKimage"
        anchors.horizontalCenter: parent.horizontalCenter
        y: root.height - 392
        sprite: `SingleGameEnd.spriteatlas[Finish_img_board01_${root.won ? "success" : "fall"}]`

        Row {
            objectName: "lineandword (0)"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 30 + (root.height - 1080) * 0.3 - board.y
            spacing: 30
            Line {
                width: 260
                height: result.height
                Ornament { toLeft: true; length: 230; opacity: root.won ? 1 : 0.4; anchors.verticalCenter: parent.verticalCenter }
                Ornament { x: parent.width + result.width + 60; length: 230; opacity: root.won ? 1 : 0.4; anchors.verticalCenter: parent.verticalCenter }
            }
            StrongLabel { id: result; objectName: "result"; font: Type.strongBanner; color: root.light }
            Item { width: 260; height: 1 }
        }
        Item {
            objectName: "difficulty"
            x: 36
            y: -30
            Plate { width: hardship.width + 44; height: 56; radius: 28; border.color: root.won ? Colours.goldLine : Colours.ashLine }
            Line {}
            Row {
                id: hardship
                x: 22
                height: 56
                spacing: 12
                Picture { objectName: "Image"; width: 52; height: 52; anchors.verticalCenter: parent.verticalCenter; StrongLabel { objectName: "Text"; anchors.centerIn: parent } }
                Label { objectName: "result"; font: Type.strongBody; color: Colours.goldBright; anchors.verticalCenter: parent.verticalCenter }
                Label { objectName: "Multiple"; font: Type.small; color: Colours.textMuted; anchors.verticalCenter: parent.verticalCenter }
            }
        }
        Item {
            objectName: "ProfitsNode"
            Item { objectName: "lineandword (1)"; Line {} }
            Row {
                objectName: "Profits"
                x: 386 - width / 2
                y: 46
                Repeater {
                    model: 6
                    Item {
                        id: deed
                        required property int index
                        objectName: `Profit (${index})`
                        width: 114
                        height: 170
                        // Quests by their level, then events.
                        Picture {
                            objectName: "Image"
                            x: 9
                            width: 96
                            height: 96
                            sprite: `Imgs.spriteatlas[NewAward_img_form_${[1, 1, 1, 2, 3, "event"][deed.index]}]`
                            Picture { objectName: "Image (1)" }
                            CountBadge { x: 62; y: 60; label.objectName: "Text (1)" }
                        }
                        Item {
                            objectName: "GameObject"
                            y: 100
                            width: parent.width
                            Gain { number: 1 }
                            Gain { number: 2; y: 32 }
                        }
                    }
                }
            }
        }
        Item {
            objectName: "Exp"
            x: 790
            y: 34
            width: 460
            Item { objectName: "lineandword (4)"; Parting { x: -40; y: 10 } }
            Item {
                objectName: "linetop"
                y: 30
                Line {}
                Label { objectName: "level"; font: Type.title }
            }
            Total { id: sum; anchors.right: parent.right }
            Picture { anchors { right: sum.left; rightMargin: 8 } y: 14; width: 70; height: 70; keepsShape: true; sprite: root.experienceSign }
            Rectangle { y: 100; width: parent.width; height: 30; radius: 15; color: Colours.plumDeep; border { width: 2; color: Colours.goldLine } }
            Bar {
                objectName: "Sliderlight"
                y: 100
                color: Colours.flame
                SoftLight { x: parent.width - 60; y: -49; width: 120; height: 120; tint: "#c0ffd9a0" }
            }
            Bar {
                objectName: "Slider"
                y: 100
                color: Colours.ember
                Item { objectName: "Fill Area"; Item { objectName: "maskt"; Picture { objectName: "light" } } }
            }
            Picture { objectName: "light" }
            Label { objectName: "lastExp"; anchors.right: parent.right; y: 138; color: Colours.textMuted }
        }
        Row {
            objectName: "Medal"
            x: 1324
            y: 62
            Item { objectName: "lineandword (5)"; Parting { x: -34; y: -18 } }
            Item { objectName: "lineandword (6)"; Line {} }
            Picture { width: 112; height: 112; sprite: root.medalSign }
            Total { anchors.verticalCenter: parent.verticalCenter }
        }
        // The button's light rises with it.
        Picture { objectName: "Image (1)" }
        Picture { objectName: "Image (2)" }
        EmberButton { objectName: "sure"; anchors.horizontalCenter: parent.horizontalCenter; y: 268; width: 520; text: qsTr("Go on") }
    }

    // ── the leader has grown: a press anywhere goes on ──
    Rectangle {
        objectName: "LevelUp"
        Node.active: false
        anchors.fill: parent
        clip: true
        Node.touch: Node.Solid
        gradient: Gradient {
            GradientStop { position: 0; color: Colours.night }
            GradientStop { position: 0.7; color: Colours.plum }
            GradientStop { position: 1; color: Colours.abyss }
        }
        Button {}
        Rays { x: parent.width * 0.21; y: parent.height / 2 - 40; reach: 880 }
        // Whoever has grown stands up.
        Standing { x: parent.width * 0.22; y: parent.height / 2 + 450; size: 0.96; sprite: leader.sprite.replace("Kneeling", "") }
        Row {
            objectName: "top"
            x: parent.width * 0.7 - Space.margin / 2 - width / 2
            y: parent.height / 2 - 460
            spacing: 36
            StrongLabel { objectName: "oldlevel"; font: Type.strongLarge; color: Colours.textMuted; anchors.verticalCenter: parent.verticalCenter }
            Picture { width: 84; height: 84; rotation: 90; keepsShape: true; sprite: root.experienceSign; anchors.verticalCenter: parent.verticalCenter }
            StrongLabel { objectName: "newlevel"; font: Type.strongBanner; color: Colours.goldBright; anchors.verticalCenter: parent.verticalCenter }
        }
        Item {
            objectName: "Image (4)"
            x: parent.width * 0.7 - Space.margin / 2
            y: parent.height / 2
            Label { anchors.horizontalCenter: parent.horizontalCenter; y: -340; text: qsTr("From now on, these may turn up on the road"); font: Type.heading }
            Item {
                objectName: "skillList"
                y: -250
                Item {
                    objectName: "Viewport"
                    Row {
                        objectName: "Content"
                        x: -width / 2
                        spacing: 36
                        scale: Math.min(410 / 300, root.width * 0.56 / Math.max(1, width))
                        transformOrigin: Item.Top
                    }
                }
            }
            Label { anchors.horizontalCenter: parent.horizontalCenter; y: 412; text: qsTr("Press to go on"); color: Colours.textMuted }
        }
    }

    Farewell { objectName: "thanksUi"; Node.active: false }

    // A press while the numbers come in shows them all at once. It lies over everything and fades away first.
    Rectangle { objectName: "black"; Node.active: false; anchors.fill: parent; color: "black"; Button {} }
}
