// SkillDetailUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery
import "../cards"

/// The deck. Opened from the bar it fills the screen; at the drillmaster's fire he stands beside it, and a card can be forgotten.
Item {
    id: root
    readonly property bool removing: hint.Node.active

    objectName: "SkillDetailUI"
    anchors.fill: parent
    Node.touch: Node.Solid

    component SortButton: Picture {
        id: button
        property string text
        readonly property bool inUse: sprite.includes("_h")
        width: words.width + 64
        height: 76
        AudioTrigger { id: paper; sound: "PageTurn" }
        Button { onClicked: paper.PlayBtnSound() }
        Row {
            id: words
            anchors.centerIn: parent
            spacing: 14
            Label { text: button.text; font: Type.heading; color: button.inUse ? Colours.textLight : Colours.textMuted; anchors.verticalCenter: parent.verticalCenter }
            Icon { objectName: "Arrow"; name: "plain-arrow"; size: 26; tint: Colours.goldBright; opacity: button.inUse ? 1 : 0.5; rotation: 180; anchors.verticalCenter: parent.verticalCenter; Behavior on rotation { NumberAnimation { duration: Motion.quick } } }
        }
    }

    Evening { anchors.fill: parent; light: 0.55 }
    Lantern { visible: !root.removing; x: parent.width - 200; y: Space.topBar; cord: 8; reach: 700 }

    Item {
        objectName: "SkillContentBg"
        anchors { fill: parent; topMargin: Space.topBar }

        ScrollingCards {
            objectName: "Skills"
            anchors { left: parent.left; right: root.removing ? hint.left : parent.right; top: parent.top; bottom: parent.bottom; leftMargin: Space.margin; rightMargin: root.removing ? 0 : Space.margin; topMargin: 108 }
            PlayerSkills {
                skillNumber: number; detailPanel: zoom; burning: burning; fire: fire
                bottomHint: bottomHint; bottomHintText: bottomText; bottomHintImage1: bottomLeft; bottomHintImage2: bottomRight
            }
        }
        Rectangle {
            anchors.bottom: parent.bottom
            width: parent.width
            height: 150
            gradient: Gradient {
                GradientStop { position: 0; color: "transparent" }
                GradientStop { position: 1; color: Colours.abyss }
            }
        }
        Item {
            id: hint
            objectName: "TopHint"
            z: -1       // the fire doesn't shine on the cards
            property bool affordable: true
            anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
            width: 500
            SoftLight { x: -60; y: parent.height - 760; width: 760; height: 800; tint: "#70ff9a4a"; heart: 0.1 }
            Picture { x: -20; y: parent.height - 664; width: 576; height: 608; sprite: "Camp.spriteatlas[Tutor]" }
            Fire {
                x: 94
                y: parent.height - 36
                size: 250
                reach: 440
                // It flares up when a card falls into it.
                Item { id: fire; objectName: "Fire"; y: -220 }
                Particles {
                    id: flare
                    x: -50
                    y: -210
                    width: 100
                    height: 20
                    sprite: "Effect.spriteatlas[flame]"
                    rate: 0
                    lives: 1
                    speed: 300
                    spread: 40
                    from: 1.5
                    to: 0.1
                    tint: "#90ff8a3a"
                    otherTint: "#80ff5a2a"
                    glowing: true
                }
                SequentialAnimation {
                    running: burning.Node.active
                    PauseAnimation { duration: 420 }
                    ScriptAction { script: { flare.count = 0; flare.count = 12 } }
                }
            }
            Speech {
                x: 12
                y: parent.height - 640 - height
                width: parent.width - x - Space.margin
                text: qsTr("Which of these do you no longer need?")
                offer: qsTr("To forget one")
                affordable: hint.affordable
                priceLabel.objectName: "Price"
            }
        }
    }
    Item {
        objectName: "ScreenBarBg"
        x: Space.margin + 14
        y: Space.topBar + 20
        Row {
            spacing: 20
            Row {
                spacing: 12
                rightPadding: 12
                anchors.verticalCenter: parent.verticalCenter
                Icon { name: "card-pick"; size: 52; tint: Colours.goldBright }
                StrongLabel { id: number; objectName: "SkillNumber"; font: Type.strongLarge; color: Colours.goldBright; anchors.verticalCenter: parent.verticalCenter }
            }
            SortButton { objectName: "CostSortBtn"; text: qsTr("Cost") }
            SortButton { objectName: "RaritySortBtn"; text: qsTr("Rarity") }
        }
    }
    Row {
        id: bottomHint
        objectName: "BottomHint"
        Node.active: false
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Space.group }
        spacing: Space.part
        Icon { id: bottomLeft; objectName: "BottomHintImage1"; name: "card-pick" }
        Label { id: bottomText; objectName: "BottomHintText"; text: qsTr("Press a card for a closer look") }
        Icon { id: bottomRight; objectName: "BottomHintImage2"; name: "card-pick" }
    }
    CardZoom { id: zoom; objectName: "DetailPanel"; hasButton: root.removing }
    NewCard { id: burning; objectName: "Burning"; z: 1; Node.active: false; Node.touch: Node.Through }
}
