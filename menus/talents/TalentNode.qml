import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A talent in its tree: a lantern that burns once the talent is learned. The ring round it has a part for each level.
Item {
    id: root

    property color tone: Colours.flame

    property int level: -1          ///< until it is told for the first time
    property int levels: 1
    property bool open: false       ///< all that it needs is learned
    property bool chosen: false

    readonly property bool lit: level > 0
    readonly property bool calls: chosen && open    ///< its next level can be learned, or it is full
    readonly property real part: 360 / levels
    readonly property real start: 180 - part / 2

    width: 124
    height: 124
    AudioTrigger { id: sound }
    Button { onClicked: sound.PlayBtnSound() }

    // Newly learned: its part of the ring fills, light runs up the boughs, then sparks fly.
    property int levelBefore: -1
    readonly property bool known: levelBefore >= 0
    onLevelChanged: {
        if (visible && known && level > levelBefore) learned.restart()
        Qt.callLater(() => { levelBefore = level })
    }
    SequentialAnimation {
        id: learned
        PauseAnimation { duration: Motion.slow + Motion.calm }
        ScriptAction { script: { sparks.active = true; sparks.item.count = 0; sparks.item.count = 22 } }
    }

    component Ring: Picture {
        anchors.fill: parent
        sprite: "Cultivate.spriteatlas[Talent_img_ring]"
        tint: root.tone
    }

    SoftLight {
        visible: root.lit || root.calls
        anchors.centerIn: parent
        width: root.calls ? 380 : 250
        height: width
        tint: Qt.alpha(root.calls ? Colours.flame : root.tone, root.calls ? 1 : 0.75)
        heart: 0.2
    }
    // What can be learned breathes.
    SoftLight {
        id: breath
        visible: root.open && !root.lit && !root.chosen
        anchors.centerIn: parent
        width: 230
        height: 230
        tint: Colours.goldBright
        heart: 0
        SequentialAnimation on opacity {
            running: breath.visible
            loops: Animation.Infinite
            NumberAnimation { from: 0; to: 0.5; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
            NumberAnimation { from: 0.5; to: 0; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
        }
    }
    Loader {
        id: sparks
        z: 2
        anchors { fill: parent; margins: 30 }
        active: false
        sourceComponent: Particles {
            sprite: "Effect.spriteatlas[spark]"
            rate: 0
            speed: 240
            lives: 0.9
            fall: 260
            to: 0
            tint: Colours.goldBright
            otherTint: root.tone
            glowing: true
        }
    }
    Rectangle {
        anchors { fill: parent; margins: -1 }
        radius: width / 2
        color: Colours.plumDeep
        border {
            width: root.chosen ? 4 : root.open && !root.lit ? 3 : 2
            color: root.calls || root.open && !root.lit ? Colours.goldBright : root.lit ? Colours.goldLine : root.chosen ? Colours.ashLine : Colours.ash
        }
    }
    Picture {
        objectName: "head"
        anchors.centerIn: parent
        width: root.width / 2
        height: width
        z: 1
        opacity: root.lit ? 1 : root.open ? 0.95 : 0.35

        Item {
            objectName: "quan"
            z: -1
            anchors.centerIn: parent
            width: root.width - 6
            height: width
            Ring {
                objectName: "hasBeenUp"
                fillFrom: root.start
                fill: Math.max(0, root.level) / root.levels
                opacity: root.chosen ? 1 : 80 / 255
                Behavior on fill { enabled: root.known; NumberAnimation { duration: Motion.slow; easing.type: Easing.OutQuad } }
            }
            Ring { objectName: "selectlight"; fillFrom: root.start + root.level * root.part; fill: root.chosen ? 1 / root.levels : 0; tint: "white"; opacity: 0.5 }
            Ring { objectName: "select"; fillFrom: root.start + root.level * root.part; fill: root.chosen ? 1 / root.levels : 0; tint: Colours.goldBright }
            Item {
                objectName: "masknode"
                anchors.fill: parent
                Repeater {
                    model: root.levels > 1 ? root.levels : 0
                    TalentMask { required property int index; rotation: root.start + index * root.part }
                }
            }
            Rectangle {
                anchors.centerIn: parent
                width: parent.width * 0.7
                height: width
                radius: width / 2
                gradient: Gradient {
                    GradientStop { position: 0; color: root.lit ? Qt.darker(root.tone, 2.4) : Colours.plum }
                    GradientStop { position: 1; color: Colours.plumDeep }
                }
            }
        }
        StrongLabel {
            objectName: "Text"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: 16 }
            text: "+" + Math.max(0, root.level)
            font: Type.strongSmall
            color: "white"
            Rectangle {
                z: -1
                anchors { fill: parent; margins: -2; leftMargin: -11; rightMargin: -11 }
                radius: height / 2
                color: Colours.plumDeep
                border { width: 2; color: root.tone }
            }
        }
    }
}
