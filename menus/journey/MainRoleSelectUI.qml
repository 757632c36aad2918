// MainRoleSelectUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A new journey: who carries the banner, then how rough the road shall be. The main menu's ridge lies behind, blurred.
Item {
    id: root
    objectName: "MainRoleSelectUI"
    anchors.fill: parent

    readonly property real panelX: width - Space.margin - Space.panel
    readonly property real heroX: (panelX + 230) / 2

    Item {
        objectName: "RolePanel"
        anchors.fill: parent

        // The same ridge, seen from near. The veil keeps the blurred people behind it out of the picture.
        Rectangle {
            x: root.heroX - 100
            width: parent.width - x
            height: parent.height
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: Qt.alpha(Colours.plumDeep, 0) }
                GradientStop { position: 0.4; color: Qt.alpha(Colours.plumDeep, 0.97) }
            }
        }
        // Measured from the foot of the screen, below the hero; taller screens see it larger.
        Item {
            id: ridge
            x: root.heroX
            y: root.height
            scale: root.height / 1080
            SoftLight { x: -760; y: -1330; width: 1520; height: 1440; tint: "#b0ff9a50"; heart: 0.2 }
            SoftLight { x: -430; y: -1060; width: 860; height: 860; tint: "#f0ffdca0"; heart: 0.5 }
            Picture { x: -640; y: -364; width: 270; height: 290; sprite: "Dusk.spriteatlas[spears]" }
            // Those who will come along; on high screens there is no room for a lantern beside the panel.
            Item {
                visible: root.heroX + 480 * ridge.scale < root.panelX
                Picture { x: 396; y: -322; width: 224; height: 238; sprite: "Dusk.spriteatlas[mage]" }
                SoftLight { x: 320; y: -388; width: 190; height: 190; tint: "#ffd070" }
                Rectangle { x: 409; y: -300; width: 11; height: 16; radius: 4; color: "#fff2c8" }
            }
            Picture { x: -470; y: -226; width: 147; height: 156; sprite: "Dusk.spriteatlas[wolf]" }
            Picture { x: -1926; y: -156; width: 3740; height: 360; sprite: "Dusk.spriteatlas[ridge]" }
            SoftLight { x: -460; y: -140; width: 920; height: 120; tint: "#90ffb060"; heart: 0.3 }
        }
        Sparks { rate: 12; reach: 0.3 }
        Chosen { id: bearer; objectName: "Portrait"; x: root.heroX; y: root.height - 74 * ridge.scale; size: 0.97 * ridge.scale; way: 80 }

        Column {
            objectName: "RoleContent"
            x: Space.margin + 24
            anchors.verticalCenter: parent.verticalCenter
            spacing: 36
            RoleSlot { objectName: "btn0" }
            RoleSlot { objectName: "btn1" }
            RoleSlot { objectName: "btn2" }
        }

        Plate {
            objectName: "InfoPanel"
            x: root.panelX
            y: parent.height - height - 180
            width: Space.panel
            height: 864
            radius: 22
            border.width: 3

            Item {
                objectName: "RoleName"
                x: 32
                y: 18
                StrongLabel { objectName: "Value"; font: Type.strongLarge; color: Colours.goldBright }
            }
            Picture { objectName: "RoleType"; Node.active: false; Label { objectName: "Value" } }
            Row {
                objectName: "Health"
                anchors { right: parent.right; rightMargin: 30 }
                y: 28
                spacing: 10
                Picture { width: 48; height: 48; sprite: "Look.spriteatlas[heart]" }
                StrongLabel { objectName: "Value"; anchors.verticalCenter: parent.verticalCenter; font: Type.strongHeading; color: "white" }
            }
            Parchment {
                x: 14
                y: 98
                width: parent.width - 28
                height: 514
            }
            Label {
                objectName: "RoleDesc"
                x: 36
                y: 112
                width: parent.width - 72
                height: 200
                wrapMode: Text.Wrap
                verticalAlignment: Text.AlignVCenter
                fontSizeMode: Text.VerticalFit
                minimumPixelSize: 22
                color: Colours.inkSoft
            }
            // The ultimate: the ring of rage that fills in battle, full.
            Rectangle {
                x: 30
                y: 322
                width: parent.width - 60
                height: 272
                radius: 12
                gradient: Gradient {
                    GradientStop { position: 0; color: Colours.emberDeep }
                    GradientStop { position: 1; color: Colours.plumPressed }
                }
                border { width: 2; color: Colours.goldLine }
            }
            Rectangle {
                objectName: "UlitimateBG"
                x: 50
                y: 342
                width: 104
                height: 104
                radius: 52
                color: Colours.plumDeep
                border { width: 6; color: Colours.flame }
                Picture { objectName: "Icon"; anchors.centerIn: parent; width: 66; height: 66; keepsShape: true }
            }
            Label { x: 174; y: 350; text: qsTr("Ultimate"); font: Type.small; color: Colours.flame }
            StrongLabel {
                objectName: "UlitimateName"
                x: 174
                y: 380
                width: parent.width - 174 - 48
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 22
                font: Type.strongHeading
                color: Colours.goldBright
            }
            Label {
                objectName: "UlitimateDesc"
                x: 52
                y: 452
                width: parent.width - 104
                height: 126
                wrapMode: Text.Wrap
                verticalAlignment: Text.AlignVCenter
            }
            Item {
                objectName: "TalentPanel"
                x: 20
                y: 630
                Row {
                    objectName: "TalentContent"
                    spacing: 15
                    Repeater {
                        model: 5
                        TalentSlot { required property int index; objectName: `Talent${index + 1}` }
                    }
                }
            }
            GoldButton {
                objectName: "TalentBtn"
                x: 20
                y: 754
                width: parent.width - 40
                text: qsTr("Talents")
                icon: "tree-branch"
            }
        }
    }

    Item {
        id: roads
        objectName: "DifficultyPanel"
        Node.active: false
        anchors.fill: parent

        readonly property real wide: width * 0.42
        readonly property real narrow: (width - wide) / 2
        readonly property Item chosen: [easy, normal, hard].find(road => road.chosen) ?? normal
        Row {
            objectName: "Content"
            height: parent.height
            component Way: Road { hero: bearer.picture.sprite; width: chosen ? roads.wide : roads.narrow }
            Way {
                id: easy
                objectName: "Diff1"
                threat: 0.8
                tone: Colours.help
                inks: Colours.roads.easy
                land: Forest { low: "#dca468" }
                foe: "Imp"
            }
            Way {
                id: normal
                objectName: "Diff2"
                threat: 1.1
                tone: Colours.flame
                inks: Colours.roads.normal
                land: CastleYard {}
                foe: "Minotaur"
            }
            Way {
                id: hard
                objectName: "Diff3"
                threat: 1.35
                tone: Colours.foeLife
                inks: Colours.roads.hard
                land: MountainPass { high: "#1a1222"; middle: "#5c2a38"; low: "#d45a38"; glow: "#d0ff7a4a" }
                foe: "Wyvern"
            }
        }
        // Keeps the question readable, whichever land lies behind it.
        Rectangle {
            width: parent.width
            height: last.Node.active ? 310 : 170
            gradient: Gradient {
                GradientStop { position: 0.5; color: Colours.plumDeep }
                GradientStop { position: 1; color: Qt.alpha(Colours.plumDeep, 0) }
            }
        }
        Label {
            id: last
            objectName: "EndOfLast"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 106
            text: qsTr("Your current journey will end, without medals or experience")
            font: Type.title
            color: Colours.flame
        }
    }

    Item {
        objectName: "UpLIneBox"
        x: roads.Node.active ? root.width / 2 : root.heroX
        y: 34
        StrongLabel {
            objectName: "Value"
            anchors.horizontalCenter: parent.horizontalCenter
            font: Type.strongLarge
            color: Colours.goldBright
        }
    }
    BackArrow { objectName: "ExitButton"; x: Space.margin; y: Space.margin }
    EmberButton {
        objectName: "SelectBtn"
        x: roads.Node.active ? roads.chosen.x + (roads.chosen.width - width) / 2 : root.panelX
        y: parent.height - 156
        width: Space.panel
        height: 120
        text: roads.Node.active ? qsTr("Set out") : qsTr("Take up the banner")
        transform: Translate { y: roads.Node.active ? roads.chosen.below : 0 }
    }
}
