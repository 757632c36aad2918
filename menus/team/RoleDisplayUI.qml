// RoleDisplayUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery
import "../cards"

/// The team in the evening. Whoever is chosen in the row below stands before the fire; on the tent, their shadow already fights.
Item {
    id: root
    objectName: "RoleDisplayUI"
    anchors.fill: parent
    Node.touch: Node.Solid

    /// Where they stand. On higher screens all of them are larger.
    readonly property real ground: height - 346
    readonly property real stature: Math.min(1.5, (ground - Space.topBar) / 630)

    /// What somebody can do: large signs, each of which explains itself while it is held.
    component Abilities: Plate {
        property alias title: title.text
        x: root.width - width - Space.margin
        y: root.height - 330
        width: 820
        height: 294
        radius: 22
        border.width: 3
        StrongLabel { id: title; x: 36; y: 226; font: Type.strongTitle; color: Colours.goldBright }
        Label { anchors { right: parent.right; rightMargin: 36 } y: 236; text: qsTr("Hold one to read it"); color: Colours.textMuted }
    }

    Evening { anchors.fill: parent; light: 0.5 }
    Item {
        x: root.width / 2
        y: root.ground
        scale: root.stature
        Picture { x: -420; y: -716; sprite: "Scenery.spriteatlas[tent wall]" }
    }
    Rectangle {
        y: root.ground - 30
        width: parent.width
        height: parent.height - y
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(Colours.earth, 0) }
            GradientStop { position: 0.1; color: Colours.earth }
            GradientStop { position: 0.5; color: Colours.abyss }
        }
    }
    Item {
        objectName: "DetailBG"
        anchors.fill: parent
        Item {
            objectName: "DetailPanel"
            anchors.fill: parent

            Item {
                objectName: "ModelAndSkillBG"
                anchors.fill: parent

                Item {
                    objectName: "ModelBG"
                    anchors.fill: parent
                    // The moving figure is the shadow on the cloth.
                    Item {
                        x: root.width / 2
                        y: root.ground
                        scale: root.stature
                        // It comes a little later, as if somebody had stepped to the fire.
                        Picture {
                            id: shadow
                            objectName: "Model"
                            x: 50
                            y: -620
                            width: 620
                            height: 620
                            tint: "#2a1420"
                            ClipPlayer {}
                        }
                        Connections { target: portrait.picture; function onSpriteChanged() { stepsUp.restart() } }
                        SequentialAnimation {
                            id: stepsUp
                            PropertyAction { target: shadow; property: "opacity"; value: 0 }
                            PauseAnimation { duration: 80 }
                            ParallelAnimation {
                                NumberAnimation { target: shadow; property: "opacity"; to: 1; duration: Motion.calm; easing.type: Easing.OutCubic }
                                NumberAnimation { target: shadow; property: "scale"; from: 1.15; to: 1; duration: Motion.calm; easing.type: Easing.OutCubic }
                            }
                        }
                        SoftLight { x: -560; y: -60; width: 1200; height: 130; tint: "#a0ff9a50"; heart: 0.2 }
                        Fire { x: -440; y: 26; size: 190; reach: 560 }
                    }
                    StrongLabel { objectName: "RoleName"; x: 64; y: 146; font: Type.strongBanner; color: Colours.goldBright }
                    Rectangle {
                        objectName: "HpBarBG"
                        x: 64
                        y: 256
                        width: 340
                        height: 56
                        radius: 28
                        color: Colours.plumDeep
                        border { width: 2; color: Colours.goldLine }
                        Rectangle {
                            objectName: "HpBar"
                            x: 4
                            y: 4
                            width: 332
                            height: 48
                            radius: 24
                            gradient: Gradient {
                                GradientStop { position: 0; color: Qt.lighter(Colours.friendLife, 1.15) }
                                GradientStop { position: 1; color: Qt.darker(Colours.friendLife, 1.35) }
                            }
                        }
                    }
                    StrongLabel { objectName: "Value"; x: 64; y: 256; width: 340; height: 56; horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; font: Type.strongHeading; color: "white" }
                    Picture { objectName: "BiasBG"; visible: bias.text; x: 64; y: 330; width: bias.width + 92; height: 58 }
                    Label { id: bias; objectName: "BiasValue"; x: 128; y: 330; height: 58; verticalAlignment: Text.AlignVCenter; font: Type.heading }
                }
                Item {
                    objectName: "SkillBG"
                    anchors.fill: parent
                    Abilities {
                        objectName: "SkillPanel"
                        title: qsTr("Skills")
                        Row {
                            anchors.horizontalCenter: parent.horizontalCenter
                            y: 32
                            spacing: 110
                            Repeater {
                                model: [qsTr("Each turn"), qsTr("Combo"), qsTr("Special")]
                                Item {
                                    id: sign
                                    required property string modelData
                                    required property int index
                                    readonly property bool held: touch.pressed
                                    objectName: `SkillIcon${index + 1}`
                                    width: 134
                                    height: 134
                                    Ornament { visible: index > 0; x: -100; y: 58; length: 60 }     // one leads to the next
                                    SoftLight { visible: sign.held; anchors { fill: parent; margins: -60 } tint: Colours.flame; heart: 0 }
                                    Rectangle {
                                        anchors.fill: parent
                                        radius: 26
                                        border { width: sign.held ? 5 : 3; color: sign.held ? Colours.goldBright : Colours.goldLine }
                                        gradient: Gradient {
                                            GradientStop { position: 0; color: sign.held ? Colours.dusk : Colours.plum }
                                            GradientStop { position: 1; color: Colours.plumDeep }
                                        }
                                    }
                                    Item {
                                        objectName: "Mask"
                                        anchors { fill: parent; margins: 16 }
                                        Picture { objectName: "SkillIcon"; anchors.fill: parent }
                                    }
                                    Label { anchors.horizontalCenter: parent.horizontalCenter; y: 140; text: modelData; color: Colours.textMuted }
                                    Button { id: touch }
                                    ButtonEvents {}
                                    Item { objectName: "DescTrans"; x: parent.width / 2; y: -24 }
                                }
                            }
                        }
                    }
                }
            }
            Item {
                x: root.width / 2
                y: root.ground
                scale: root.stature
                Chosen { id: portrait; objectName: "Portrait"; x: -100; size: 0.7 * 900 / (picture.implicitHeight || 900) }
            }
            Sparks { rate: 16; reach: 0.5 }
            Abilities {
                objectName: "TalentPanel"
                title: qsTr("Talents")
                Item {
                    objectName: "TalentBG"
                    x: 35
                    y: 50
                    Row {
                        objectName: "TalentContent"
                        spacing: 20
                        Repeater {
                            model: 5
                            TalentSlot { required property int index; objectName: `Talent${index + 1}`; width: 134; height: 134 }
                        }
                    }
                }
            }
        }
    }

    Item {
        objectName: "RoleList"
        Item {
            objectName: "List"
            RecyclingList {
                id: list
                objectName: "ScrollView"
                horizontal: true
                vertical: false
                x: Space.margin
                y: root.height - 354
                width: root.width - 3 * Space.margin - 820
                height: 354
                itemSize: 232
                spacing: 16
                delegate: Component { TeamPortrait {} }
            }
        }
    }

    // What a held skill does. It is put under the sign's "DescTrans", and stands above that place, as far as the screen allows.
    SkillRow {
        id: told
        readonly property real beyond: parent === root ? 0 : Math.max(0, parent.mapToItem(root, width / 2 + 26, 0).x + Space.margin - root.width)
        objectName: "CommonSkillDetail"
        transformOrigin: Item.TopLeft
        Node.active: false
        Node.touch: Node.Through
        onDark: true
        width: 508
        transform: Translate { x: -told.width / 2 - told.beyond; y: -told.height - 26 }
        Plate {
            z: -1
            anchors { fill: parent; margins: -26; topMargin: -18; bottomMargin: -18 }
            radius: 18
            border { width: 3; color: Colours.goldBright }
            SoftLight { z: -1; anchors { fill: parent; margins: -60 } tint: Colours.shadow; heart: 0.1 }
            Tail { x: parent.width / 2 + told.beyond; y: parent.height; line: Colours.goldBright; lineWidth: 3 }
        }
    }
    // Lists of all heroes or all mates have a header.
    Item {
        objectName: "Status"
        Node.active: false
        anchors.fill: parent
        Picture { objectName: "Mask"; x: list.x + list.width - width; y: list.y; height: list.height }
        Picture {
            objectName: "Tips"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 4
            Picture { objectName: "Role"; anchors.centerIn: parent; width: 96; height: 96 }
        }
        BackArrow { objectName: "ExitBtn"; x: Space.margin; y: 20 }
    }
}
