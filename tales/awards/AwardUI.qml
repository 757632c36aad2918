// AwardUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// What a story gives: one thing to take, or one of several to choose.
Item {
    id: root
    objectName: "AwardUI"
    anchors.fill: parent

    Curtain { objectName: "Mask"; color: Qt.alpha(Colours.abyss, 0.8); Button {} }

    Item {
        id: choice
        objectName: "Optional"
        Node.active: false
        anchors.fill: parent

        FeedbackPlayer {
            SoundStep { sound: "Award" }
            ChangeStep { target: choice; property: "opacity"; from: 0; to: 1; duration: 0.25 }
            ChangeStep { target: band; property: "height"; from: 190; to: 430; duration: 0.35; easing.type: Easing.OutCubic }
            ChangeStep { target: row; property: "opacity"; from: 0; to: 1; after: 0.1; duration: 0.3 }
        }
        // A band across the picture, as for a new round: the story waits for an answer.
        Rectangle {
            id: band
            objectName: "BG"
            y: parent.height / 2 + 24 - height / 2
            width: parent.width
            height: 430
            color: Colours.curtain
            SoftLight { anchors.centerIn: parent; width: 2000; height: 1000; tint: Colours.lampFaint; heart: 0.25 }
            Repeater {
                model: [[0, 3], [10, 1], [-11, 1], [-3, 3]]
                Rectangle { required property var modelData; y: (modelData[0] < 0 ? band.height : 0) + modelData[0]; width: root.width; height: modelData[1]; color: Colours.goldLine }
            }
        }
        AwardHeading {
            objectName: "InfoPanel"
            anchors.horizontalCenter: parent.horizontalCenter
            y: parent.height / 2 - 430
            opacity: raised.Node.active ? 0 : 1
            text: qsTr("Only one comes with you")
            Behavior on opacity { NumberAnimation { duration: Motion.calm } }
        }
        Item {
            id: row
            objectName: "CardPanel"
            anchors.fill: parent
            Row {
                objectName: "LessPanel"
                anchors.horizontalCenter: parent.horizontalCenter
                y: parent.height / 2 + 24 - height / 2
                spacing: 24
            }
            // Three and more pass by under the finger where the screen is too narrow for them.
            ScrollArea {
                id: more
                objectName: "MorePanel"
                Node.active: false
                vertical: false
                horizontal: true
                y: parent.height / 2 - 317
                width: parent.width
                height: 682
                Item {
                    objectName: "Viewport"
                    width: Math.max(more.width, many.width + 2 * Space.margin)
                    height: parent.height
                    Row { id: many; objectName: "Content"; anchors.centerIn: parent; spacing: 24 }
                }
            }
            Label {
                anchors.horizontalCenter: parent.horizontalCenter
                y: parent.height / 2 + 396
                opacity: raised.Node.active ? 0 : 1
                text: qsTr("Press one to look closer. You can still put it back")
                color: Colours.textMuted
            }
        }
        // One was raised: the others lie in the dark, and now there is a next step.
        Item {
            id: raised
            objectName: "Mask"
            Node.active: false
            anchors.fill: parent
            Curtain {}
            Button {}
            Rays { x: parent.width / 2; y: parent.height / 2 - 60; reach: 760 }
            EmberButton { objectName: "CheakButton"; z: 1; anchors.horizontalCenter: parent.horizontalCenter; y: parent.height / 2 + 388; width: 480; height: 104; text: qsTr("Take it") }
        }
    }

    // A mate, a relic, or up to three skills; what it can do stands beside it.
    Item {
        id: cards
        objectName: "Card"
        Node.active: false
        anchors.fill: parent
        readonly property int count: second.Node.active ? (third.Node.active ? 3 : 2) : 1
        readonly property real size: count > 2 ? 0.96 : count > 1 ? 1.3 : 1.52
        // Beside each lies what explains it, if there is anything to explain.
        property bool explained: true
        readonly property real boxes: !explained ? 0 : count > 1 ? 318 * size : 440
        readonly property real apart: 300 * size + boxes + 28
        Rays { x: parent.width / 2 - (cards.count > 1 ? 0 : cards.boxes / 2); y: parent.height / 2 - 40; reach: 860 }
        AwardHeading { anchors.horizontalCenter: parent.horizontalCenter; y: parent.height / 2 - 484; text: qsTr("Comes with you") }
        component Shown: NewCard {
            property int place
            x: (parent.width - width - cards.boxes) / 2 + (place - (cards.count - 1) / 2) * cards.apart
            y: parent.height / 2 - 40 - height / 2
            scale: cards.size
        }
        Shown { objectName: "Card1"; place: 0 }
        Shown { id: second; objectName: "Card2"; place: 1; Node.active: false }
        Shown { id: third; objectName: "Card3"; place: 2; Node.active: false }
    }
    Gain { objectName: "Money"; Node.active: false; sign: "RoleSkillIcon.spriteatlas[two-coins]"; light: Colours.rarity[4]; dark: Colours.rarityDark[4] }
    Gain { objectName: "Hp"; Node.active: false; sign: "RoleSkillIcon.spriteatlas[heart-plus]"; light: Colours.friendLife; dark: Colours.rarityDark[1] }

    // A crown gains force: its colours, its arms, how much.
    Picture {
        objectName: "Camp"
        Node.active: false
        anchors { centerIn: parent; verticalCenterOffset: -60 }
        width: 960
        height: 450
        Rays { z: -1; x: parent.width / 2; y: parent.height / 2; reach: 900 }
        Picture { objectName: "Image"; x: 100; anchors.verticalCenter: parent.verticalCenter; width: 210; height: 240 }
        StrongLabel { objectName: "Title"; x: 370; y: 132; width: 520; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 26; font: Type.strongTitle; color: Colours.textLight }
        StrongLabel { objectName: "Value"; x: 370; y: 204; font: Type.strongBanner; color: Colours.goldBright }
    }
    EmberButton {
        objectName: "CheakBtn"
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height / 2 + 388
        width: 480
        height: 104
        text: qsTr("On we go")
    }
    Item {
        objectName: "Player"
        FeedbackPlayer {
            SoundStep { sound: "Award" }
            ChangeStep { label: "PanelAnimation"; property: "scale"; from: 0.7; to: 1; duration: 0.4 }
            ChangeStep { label: "PanelFade"; property: "opacity"; from: 0; to: 1; duration: 0.3 }
        }
    }
}
