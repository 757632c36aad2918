import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One difficulty of a new journey: the land that one enters, and who waits there. The chosen one takes more room and light,
/// and the hero steps into it.
Picture {
    id: root

    readonly property bool chosen: glow.Node.active
    property bool locked: false
    /// How much larger than usual the foe stands.
    property real threat: 1
    property color tone
    /// Its name and the line round that.
    property var inks
    /// The land, seen from the battle's camera.
    property Component land
    property string foe

    /// Whoever was chosen before; a picture.
    property string hero
    /// From 0 to 1: how far the hero has walked into it.
    property real entered: chosen ? 1 : 0
    Behavior on entered { NumberAnimation { duration: Motion.calm; easing.type: Easing.OutCubic } }

    readonly property real ground: height - 364
    readonly property real near: height / 1080     ///< taller screens see it larger
    readonly property real stature: Math.min(near, width / (chosen ? 800 : 550))

    height: parent.height
    clip: true
    Behavior on width { NumberAnimation { duration: Motion.calm; easing.type: Easing.OutCubic } }

    /// How far it still has to rise.
    readonly property alias below: risen.y
    // The roads rise from the foot of the screen, one after the other.
    transform: Translate { id: risen }
    onVisibleChanged: if (visible) rise.restart()
    SequentialAnimation {
        id: rise
        PropertyAction { target: risen; property: "y"; value: root.height }
        PauseAnimation { duration: 60 * Math.max(0, root.Positioner.index) }
        NumberAnimation { target: risen; property: "y"; to: 0; duration: Motion.calm; easing.type: Easing.OutCubic }
    }

    Button {}

    Loader {
        x: root.width / 2
        y: root.ground - 44 * root.near
        scale: root.near
        transformOrigin: Item.TopLeft
        sourceComponent: root.land
    }
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Colours.plumDeep }
            GradientStop { position: 0.1; color: Qt.alpha(Colours.plumDeep, 0.86) }
            GradientStop { position: 0.28; color: Qt.alpha(root.tone, 0.1) }
            GradientStop { position: root.ground / root.height - 0.04; color: Qt.alpha(root.tone, 0.16) }
            GradientStop { position: root.ground / root.height + 0.05; color: Qt.alpha(Colours.plumDeep, 0.7) }
            GradientStop { position: root.ground / root.height + 0.14; color: Colours.plumDeep }
        }
    }
    Standing {
        id: foe
        x: root.width * (root.chosen ? 0.71 : 0.5)
        y: root.ground
        size: 0.6 * Math.min(root.threat * root.stature, root.width / (root.chosen ? 670 : 400))
        mirrored: true
        sprite: `RolePortrait.spriteatlas[${root.foe}]`
        picture.saturation: root.locked ? 0 : 1
    }
    Standing {
        x: root.width * (0.4 * root.entered - 0.1)
        y: root.ground
        opacity: root.entered
        size: 0.6 * root.stature
        sprite: root.hero
    }
    // What isn't chosen lies in the dusk.
    Rectangle { anchors.fill: parent; color: Colours.plumDeep; opacity: root.chosen ? 0 : root.locked ? 0.72 : 0.42; Behavior on opacity { NumberAnimation { duration: Motion.calm } } }

    Rectangle { width: 3; height: parent.height; color: Colours.goldLine; opacity: 0.7 }
    Picture {
        id: glow
        objectName: "Glow"
        Node.active: false
        anchors { fill: parent; leftMargin: -22; rightMargin: -22; topMargin: -60; bottomMargin: -60 }
    }
    Column {
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height - 308 - (root.chosen ? 14 : 0)
        spacing: root.chosen ? 2 : 16
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 14
            Picture {
                objectName: "Icon"
                anchors.verticalCenter: parent.verticalCenter
                width: root.chosen ? 108 : 92
                height: width
                saturation: root.locked ? 0 : 1
            }
            StrongLabel {
                objectName: "Value"
                anchors.verticalCenter: parent.verticalCenter
                font: root.chosen ? Type.strongBanner : Type.strongLarge
                color: (root.locked ? Colours.roads.locked : root.inks)[0]
                styleColor: (root.locked ? Colours.roads.locked : root.inks)[1]
            }
        }
        Row {
            Node.active: !root.locked
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 8
            Picture { width: 38; height: 38; sprite: "TalentIcon.spriteatlas[ribbon-medal]"; anchors.verticalCenter: parent.verticalCenter }
            Label { text: qsTr("Medals"); color: Colours.textMuted; anchors.verticalCenter: parent.verticalCenter }
            StrongLabel { objectName: "Medals"; font: Type.strongBody; anchors.verticalCenter: parent.verticalCenter }
        }
        Icon { Node.active: root.locked; anchors.horizontalCenter: parent.horizontalCenter; name: "padlock"; size: 56; tint: Colours.ashLine }
    }
}
