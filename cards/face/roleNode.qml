// roleNode.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The face of a mate card.
Item {
    id: root
    objectName: "roleNode"
    width: 300
    height: 430

    SetupRoleData {
        id: face
        scene: scene; roleLihui: portrait; roleDecorate: decorate; roleName: name; comboText: combo
        nPCMask: npc; injuryFlag: injured
    }
    Picture { id: scene; objectName: "Scene"; x: 7; y: 7 }
    Picture { id: portrait; objectName: "RoleLihui"; x: 55; y: 28; width: 190; height: 190; keepsShape: true }
    Picture { id: decorate; objectName: "RoleDecorate"; x: -4; y: -4 }
    Plate {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 212
        width: 212
        height: 50
        radius: 25
        StrongLabel {
            id: name
            objectName: "RoleName"
            anchors.centerIn: parent
            width: Math.min(implicitWidth, 188)
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 22
            font: Type.strongBody
            style: Text.Normal
            color: Colours.rarityLight[face.rarity]
        }
    }
    Row {
        id: steps
        // Many steps move closer together.
        readonly property real gap: Math.min(25, (262 - word.width) / face.comboSteps)
        anchors.horizontalCenter: parent.horizontalCenter
        y: 268
        Label { id: word; text: qsTr("Combo"); font: Type.strongSmall; color: Colours.marksOnPaper.key; rightPadding: 7 }
        Repeater {
            model: face.comboSteps
            Item {
                width: steps.gap
                height: word.height
                Rectangle {
                    anchors.centerIn: parent
                    width: Math.min(15, steps.gap * 0.62)
                    height: width
                    rotation: 45
                    antialiasing: true
                    color: Colours.flame
                    border { width: steps.gap < 20 ? 1 : 2; color: Colours.inkSoft }
                }
            }
        }
    }
    RulesText { id: combo; objectName: "ComboText"; x: 14; y: 298; width: 272; height: 56; lineHeight: 0.95; font: Type.small }
    Row {
        x: 18
        y: 360
        spacing: 6
        Repeater {
            model: [ { word: qsTr("Attack"), icon: "crossed-swords", tone: Colours.attack },
                     { word: qsTr("Guard"), icon: "shield", tone: Colours.guard },
                     { word: qsTr("Heal"), icon: "health-normal", tone: Colours.help } ]
            Rectangle {
                required property var modelData
                required property int index
                readonly property bool chosen: index === face.inclination
                width: face.inclination > 2 ? 84 : chosen ? 136 : 58
                height: 50
                radius: 12
                color: chosen ? modelData.tone : Colours.plum
                border { width: 2; color: chosen ? Colours.goldBright : Colours.plumDeep }
                Row {
                    anchors.centerIn: parent
                    spacing: 6
                    opacity: parent.chosen ? 1 : 0.45
                    Icon { name: modelData.icon; size: 30; anchors.verticalCenter: parent.verticalCenter }
                    Label {
                        visible: index === face.inclination
                        text: modelData.word
                        font: Type.small
                        anchors.verticalCenter: parent.verticalCenter
                    }
                }
            }
        }
    }
    Rectangle {
        id: injured
        objectName: "InjuryFlag"
        Node.active: false
        x: 60
        y: 142      // below the eyes
        width: 180
        height: 56
        radius: 28
        rotation: -12
        color: Colours.harm
        border { width: 3; color: Colours.harmLine }
        Label { anchors.centerIn: parent; text: qsTr("Down"); font: Type.strongBody; color: Colours.lacking }
    }
    Plate {
        id: npc
        objectName: "NPCMask"
        Node.active: false
        x: parent.width - width - 12
        y: 164
        width: guest.width + 28
        height: 40
        radius: 20
        Label { id: guest; anchors.centerIn: parent; text: qsTr("Guest"); font: Type.small; color: Colours.goldBright }
    }
    Item { objectName: "MaskPlace"; anchors.fill: parent }
}
