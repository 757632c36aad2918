// SettlementUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// After a won battle: the leader stands where they fought, and where the enemies stood hovers what they leave behind.
Item {
    id: root
    objectName: "SettlementUI"
    anchors.fill: parent
    Node.touch: Node.Solid

    /// A mate is offered: the place of the three cards is theirs.
    readonly property bool ofMate: panel.ofMate

    // The spoils keep to the right, the leader has the rest; on tall screens both stand lower.
    readonly property real cardWidth: 374
    readonly property real cardGap: 44
    readonly property real choiceWidth: 3 * cardWidth + 2 * cardGap
    readonly property real choiceX: width - choiceWidth - Math.max(48, (width - 1760) * 0.3)
    readonly property real heroX: choiceX * 0.48
    readonly property real low: (height - 1080) * 0.5
    readonly property real foot: height - 84        // middle of the lowest buttons

    component Wreck: Picture { y: 760 + root.low; scale: 0.84; tint: "#5c4c54" }

    // The place of the battle, nearer than before; its right side lies in the dusk.
    Item {
        anchors.fill: parent
        clip: true
        Item {
            objectName: "Land"
            scale: Math.max((root.width - root.choiceX + 40) / 1016, root.height / 860)
            x: root.choiceX - 24
            y: 700 + root.low - 44 * scale
        }
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: root.choiceX / root.width; color: Qt.alpha(Colours.curtain, 0) }
                GradientStop { position: 1; color: Colours.curtain }
            }
        }
        Rectangle {
            width: parent.width
            height: 240
            gradient: Gradient {
                GradientStop { position: 0; color: Colours.curtain }
                GradientStop { position: 1; color: Qt.alpha(Colours.curtain, 0) }
            }
        }
        Wreck { x: root.choiceX - 84; sprite: "Dusk.spriteatlas[tattered banner]" }
        Wreck { x: root.choiceX + root.choiceWidth - 190; sprite: "Dusk.spriteatlas[spears]" }
    }
    Sparks { rate: 9; reach: 0.3 }

    Item {
        objectName: "Big_bg"
        anchors.fill: parent
        Settlement { id: panel; overPanel: over }

        SoftLight { x: root.heroX - 460; y: 120 + root.low; width: 920; height: 920; tint: Qt.alpha(Colours.lamp, 0.56); heart: 0.2 }
        Standing { objectName: "PlayerLihui"; x: root.heroX + 10; y: 900 + root.low; size: 0.8 * 900 / (picture.implicitHeight || 900); tint: show.Node.active ? "white" : "#dccbc0" }

        // ── what was won, and the silver it paid ──
        Picture { objectName: "QuestIcon"; x: 28; y: 22; width: 132; height: 132 }
        StrongLabel {
            objectName: "QuestName"
            property bool ofBoss: false
            x: 168
            y: 34
            width: root.choiceX + tabs.x - Space.group - x
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 32
            font: Type.strongLarge
            color: ofBoss ? Colours.lacking : Colours.goldBright
        }
        Row {
            objectName: "QuestStars"
            x: 166
            y: 104
            spacing: 6
            Repeater {
                model: 5
                Item {
                    required property int index
                    objectName: "QuestStar" + index
                    width: 38
                    height: 38
                    StarAnimate { frame: frame; star: star }
                    Picture { anchors.fill: parent; opacity: 0.22; sprite: star.sprite }
                    Picture { id: frame; objectName: "Frame"; anchors.fill: parent; sprite: star.sprite; opacity: 0 }
                    Picture { id: star; objectName: "Star"; anchors.fill: parent; sprite: "Map.spriteatlas[mission_star]"; opacity: 0 }
                }
            }
        }
        Row {
            x: Space.margin + 6
            y: root.foot - height / 2
            Icon { name: "two-coins"; size: 84; tint: "#ffd27a"; anchors.verticalCenter: parent.verticalCenter }
            StrongLabel { text: "+"; leftPadding: 16; font: Type.strongBanner; color: Colours.goldBright; anchors.verticalCenter: parent.verticalCenter }
            RollingNumber { objectName: "MoneyValue"; font: Type.strongBanner; color: Colours.goldBright; anchors.verticalCenter: parent.verticalCenter }
        }

        Picture { objectName: "ForceNode"; Node.active: false; Label { objectName: "ForceValue" } }

        // ── to choose ──
        Item {
            objectName: "ChoiceNode"
            Node.active: false
            x: root.choiceX
            width: root.choiceWidth
            height: parent.height

            // Three cards, three relics or a mate, in the last light. Left behind, they fade into the dusk.
            Item {
                x: -root.choiceX
                width: root.width
                height: parent.height
                opacity: abandoned.Node.active ? 0.34 : 1
                layer.enabled: opacity < 1
                Behavior on opacity { NumberAnimation { duration: 500 } }
                Repeater {
                    model: 3
                    Item {
                        id: place
                        required property int index
                        readonly property bool lit: !root.ofMate && (index === 1 || !panel.onlyMiddle)
                        x: root.choiceX + index * (root.cardWidth + root.cardGap)
                        y: 186 + root.low + (index === 1 ? 0 : 14)
                        width: root.cardWidth
                        height: width * 430 / 300
                        SoftLight { visible: place.lit; anchors.centerIn: parent; width: parent.width * 2; height: parent.height * 1.65; tint: Qt.alpha(Colours.lamp, 0.78); heart: 0 }
                        SoftLight { visible: place.lit; x: -30; y: parent.height + 46; width: parent.width + 60; height: 56; tint: Colours.shadow; heart: 0.3 }
                        // An offer hovers, its shadow stays.
                        Item {
                            objectName: "Awards" + place.index
                            width: parent.width
                            height: parent.height
                            SequentialAnimation on y {
                                running: !root.ofMate
                                loops: Animation.Infinite
                                NumberAnimation { from: 0; to: -9; duration: 1700 + 130 * place.index; easing.type: Easing.InOutSine }
                                NumberAnimation { from: -9; to: 0; duration: 1700 + 130 * place.index; easing.type: Easing.InOutSine }
                            }
                        }
                    }
                }
                Repeater {
                    model: 2
                    Item {
                        required property int index
                        objectName: "CutOff_" + (index + 1)
                        x: root.choiceX + (index + 1) * (root.cardWidth + root.cardGap) - root.cardGap / 2
                        y: 454 + root.low
                        Rectangle { x: -1; y: -150; width: 2; height: 300; color: Colours.goldLine; opacity: 0.5 }
                        Rectangle { x: -8; y: -8; width: 16; height: 16; rotation: 45; antialiasing: true; color: Colours.plumDeep; border { width: 2; color: Colours.goldLine } }
                    }
                }
            }
            Row {
                id: tabs
                anchors.horizontalCenter: parent.horizontalCenter
                y: 42
                spacing: 16
                ToggleGroup { id: pages }
                Repeater {
                    model: [[qsTr("Cards"), "card-pick"], [qsTr("Companion"), "three-friends"], [qsTr("Relics"), "old-lantern"]]
                    Item {
                        id: tab
                        required property var modelData
                        required property int index
                        readonly property bool chosen: board.sprite.includes("_s]")
                        objectName: "AwardBtns" + index
                        width: Math.max(236, title.width + 60)
                        height: 76
                        Toggle {}
                        SoftLight { objectName: "Lights" + tab.index; Node.active: false; anchors.centerIn: parent; width: 420; height: 200; tint: Colours.sun }
                        Picture { id: board; objectName: "Background"; anchors.fill: parent }
                        Row {
                            id: title
                            anchors.centerIn: parent
                            spacing: 14
                            Icon { name: tab.modelData[1]; size: 40; anchors.verticalCenter: parent.verticalCenter; opacity: tab.chosen ? 1 : 0.7 }
                            Label { text: tab.modelData[0]; font: Type.heading; color: tab.chosen ? Colours.textLight : Colours.textMuted; anchors.verticalCenter: parent.verticalCenter }
                        }
                        Rectangle {
                            objectName: "SelectFalg" + tab.index
                            Node.active: false
                            x: parent.width - 30
                            y: -14
                            width: 44
                            height: 44
                            radius: 22
                            color: Colours.help
                            border { width: 2; color: Colours.goldBright }
                            Icon { anchors.centerIn: parent; name: "check-mark"; size: 28 }
                        }
                    }
                }
            }

            // What a long press tells; what stands in a mate's way.
            Item {
                objectName: "Hint"
                x: root.ofMate ? parent.width - 290 : parent.width / 2
                y: root.foot - 96
                Label { objectName: "HintText"; anchors.horizontalCenter: parent.horizontalCenter; y: -30; color: Colours.textMuted }
                Label { id: full; objectName: "FullText"; Node.active: false; text: qsTr("Three companions already fight beside you"); anchors.horizontalCenter: parent.horizontalCenter; y: -66; color: Colours.lacking }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                y: root.foot - 48
                spacing: Space.group
                GoldButton {
                    objectName: "AbandonBtn"
                    width: words.width + 90
                    height: 96
                    Row {
                        id: words
                        anchors.centerIn: parent
                        spacing: 18
                        Label { text: qsTr("Silver instead"); font: Type.heading; anchors.verticalCenter: parent.verticalCenter }
                        Price { label.objectName: "AbandonMoneyValue"; font: Type.strongTitle; color: Colours.goldBright; anchors.verticalCenter: parent.verticalCenter }
                    }
                }
                EmberButton { objectName: "ConfirmBtn"; Node.active: false; width: 460; text: qsTr("Come along"); icon: full.visible ? "card-exchange" : "check-mark" }
            }
        }

        // ── what is yours now: all of it in one hand, with the light behind it ──
        Item {
            id: show
            objectName: "ShowNode"
            Node.active: false
            x: root.choiceX
            width: root.choiceWidth
            height: parent.height
            Rays { visible: !abandoned.Node.active; x: parent.width / 2; y: 470 + root.low }
            Row {
                visible: !abandoned.Node.active
                anchors.horizontalCenter: parent.horizontalCenter
                y: 64
                spacing: 26
                Ornament { toLeft: true; length: 200; anchors.verticalCenter: parent.verticalCenter }
                StrongLabel { text: qsTr("Yours now"); font: Type.strongLarge; color: Colours.goldBright }
                Ornament { length: 200; anchors.verticalCenter: parent.verticalCenter }
            }
            Item { objectName: "ShowPage"; anchors.fill: parent }
        }

        Picture {
            id: abandoned
            objectName: "AbandonNode"
            Node.active: false
            x: root.choiceX + (root.choiceWidth - width) / 2
            y: 400 + root.low
            width: left.width + 130
            height: 116
            Plate { anchors.fill: parent; radius: 58 }
            StrongLabel { id: left; objectName: "AbandonText"; anchors.centerIn: parent; text: qsTr("Left behind"); font: Type.strongLarge; color: Colours.textMuted }
        }

        // Once a page is decided, this lies where its buttons were.
        EmberButton {
            objectName: "GoOnPanel"
            Node.active: false
            x: root.choiceX + (root.choiceWidth - width) / 2
            y: root.foot - height / 2
            width: 520
            text: qsTr("Go on")
        }
        CardZoom { objectName: "DetailPanel" }
    }
    EmberButton {
        id: over
        objectName: "OverPanel"
        Node.active: false
        x: root.choiceX + (root.choiceWidth - width) / 2
        y: root.foot - height / 2
        width: 520
        text: qsTr("Back to the road")
        icon: "trail"
    }
}
