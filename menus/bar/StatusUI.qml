// StatusUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The bar over map and camp: what one has, who travels along, what day it is, and the way to everything else. Silver is what
/// one looks for most; the rest is quiet until something is wrong.
Item {
    id: root
    objectName: "StatusUI"
    anchors.fill: parent

    component BarButton: IconButton { anchors.verticalCenter: parent.verticalCenter; width: 78; height: 78 }
    /// One side of the team: a bracket that lights up under the finger.
    component Bracket: Picture { y: 16; width: 24; height: 72; sprite: "Map.spriteatlas[Newstatus_btn_teamdecoration_n]" }

    Rectangle {     // the shadow that it throws on the picture
        y: Space.topBar
        width: parent.width
        height: 26
        gradient: Gradient {
            GradientStop { position: 0; color: Colours.shadow }
            GradientStop { position: 1; color: Qt.alpha(Colours.shadow, 0) }
        }
    }
    Rectangle {
        Node.touch: Node.Solid
        width: parent.width
        height: Space.topBar
        gradient: Gradient {
            GradientStop { position: 0; color: Colours.plumDeep }
            GradientStop { position: 1; color: Colours.plumPressed }
        }
        Rectangle { y: parent.height - 2; width: parent.width; height: 2; color: Colours.goldLine; opacity: 0.8 }
    }

    Row {
        x: 20
        height: Space.topBar
        spacing: 18

        Item {
            anchors.verticalCenter: parent.verticalCenter
            width: 78
            height: 78
            // Nowhere to go back to: the vane alone, without a plate to press.
            Icon { objectName: "ExitBG"; Node.active: false; anchors.centerIn: parent; name: "compass"; size: 62; tint: Colours.goldLine; opacity: 0.7 }
            BackArrow { objectName: "ExitButton"; width: 78; height: 78 }
        }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            width: 142
            Row {
                objectName: "Money"
                spacing: 8
                Picture {
                    id: coins
                    width: 44
                    height: 44
                    sprite: "RelicIcon.spriteatlas[two-coins]"
                    SequentialAnimation on y {
                        id: hop
                        running: false
                        NumberAnimation { to: -10; duration: Motion.quick; easing.type: Easing.OutQuad }
                        NumberAnimation { to: 0; duration: Motion.calm; easing.type: Easing.OutBounce }
                    }
                }
                CountingLabel { objectName: "Value"; onTextChanged: if (known) hop.restart() }
            }
            Row {
                objectName: "Diamond"
                x: 6
                spacing: 14
                Picture { anchors.verticalCenter: parent.verticalCenter; width: 30; height: 30; sprite: "RelicIcon.spriteatlas[ribbon-medal]"; opacity: 0.8 }
                Label { objectName: "Value"; color: Colours.textMuted }
            }
        }
        Item {
            objectName: "TeamDetail"
            width: line.width + 60
            height: parent.height
            Bracket { objectName: "Left" }
            Row { id: line; objectName: "Team"; x: 30; y: 4 }
            Bracket { objectName: "Right"; x: parent.width - 24; mirrored: true }
            Item {
                objectName: "Button"
                anchors.fill: parent
                AudioTrigger { id: teamSound }
                Button { onClicked: teamSound.PlayBtnSound() }
                ButtonEvents {}
            }
        }
        Row {
            objectName: "Relic"
            height: parent.height
            spacing: 2 * relics.spacing
            Row {
                id: relics
                objectName: "relicBG"
                anchors.verticalCenter: parent.verticalCenter
                spacing: 9
                AudioTrigger { id: relicSound }
                Button { onClicked: relicSound.PlayBtnSound() }
            }
            Rectangle { objectName: "right"; anchors.verticalCenter: parent.verticalCenter; width: 2; height: 60; color: Colours.goldLine; opacity: 0.35 }
        }
    }

    Row {
        anchors { right: parent.right; rightMargin: 20 }
        height: Space.topBar
        spacing: 12
        Item {
            objectName: "Round"
            width: leaf.width
            height: parent.height
            ButtonFace {    // a leaf of the calendar
                id: leaf
                objectName: "RoundBtn"
                anchors.verticalCenter: parent.verticalCenter
                width: Math.max(132, chapter.width + 28)
                height: 84
                radius: 12
                border { width: 2; color: Colours.goldBright }
                gradient: Gradient {
                    GradientStop { position: 0; color: Colours.parchment }
                    GradientStop { position: 1; color: Colours.parchmentDeep }
                }
                Rectangle {
                    x: 2
                    y: 2
                    width: parent.width - 4
                    height: 32
                    radius: 9
                    color: Colours.emberDeep
                    Label { id: chapter; objectName: "CapterNum"; anchors.centerIn: parent; font: Type.small }
                }
                StrongLabel { objectName: "Value"; anchors.horizontalCenter: parent.horizontalCenter; y: 34; font: Type.strongTitle; color: Colours.ink }
            }
        }
        BarButton { objectName: "HelpBtn"; icon: "help" }
        BarButton { objectName: "SkillBtn"; icon: "card-pick" }
        BarButton { objectName: "SettingBtn"; icon: "cog" }
    }
}
