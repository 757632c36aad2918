// LogoScene.scene
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The first six seconds: the vane over the ridge turns with the wind until it has found it, and its arrow carries the
/// name of the game.
Item {
    id: root

    Dusk { id: dusk; anchors.fill: parent; withPeople: false; withBanner: false; alight: false }

    Item {
        id: vane
        width: 1100
        height: 600
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        anchors.bottomMargin: 332

        Rectangle { x: 546; y: 192; width: 8; height: 408; color: Colours.wood }
        Rectangle { x: 520; y: 292; width: 60; height: 5; radius: 2; color: Colours.wood }
        Rectangle { x: 542; y: 250; width: 16; height: 16; radius: 8; color: Colours.goldLine }
        Picture {
            id: letters
            visible: opacity > 0
            sprite: "Dusk.spriteatlas[title letters]"
            opacity: 0
        }
        Picture {
            y: 160
            sprite: "Dusk.spriteatlas[title arrow]"
            transform: Rotation { id: turn; origin.x: 550; axis { x: 0; y: 1; z: 0 } angle: 70 }
        }
        Motto {
            id: motto
            visible: opacity > 0
            anchors.horizontalCenter: parent.horizontalCenter
            y: -44
            opacity: 0
        }
    }
    // The wind itself.
    Repeater {
        model: 9
        Rectangle {
            id: gust
            required property int index
            width: 260 + index * 53 % 200
            height: 2
            radius: 1
            y: 130 + index * 83 % 560
            x: -width
            visible: x > -width
            opacity: 0.32
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: "transparent" }
                GradientStop { position: 1; color: Colours.goldBright }
            }
            SequentialAnimation on x {
                PauseAnimation { duration: 500 + gust.index * 310 }
                NumberAnimation { to: 2500; duration: 1500 + gust.index * 97 % 500; easing.type: Easing.InQuad }
            }
        }
    }
    Rectangle { id: dark; anchors.fill: parent; color: Colours.abyss; opacity: 0.7 }
    AudioTrigger { id: wind; sound: "Vane" }

    SequentialAnimation {
        running: true
        // The land and the vane are seen at once, and the lights go on behind them.
        PauseAnimation { duration: 40 }
        PropertyAction { target: dusk; property: "alight"; value: true }
        ParallelAnimation {
            NumberAnimation { target: dark; property: "opacity"; to: 0; duration: 900; easing.type: Easing.OutQuad }
            SequentialAnimation {
                PauseAnimation { duration: 600 }    // before that the player's volume isn't known
                ScriptAction { script: wind.PlayBtnSound() }
            }
            SequentialAnimation {
                NumberAnimation { target: turn; property: "angle"; to: -130; duration: 900; easing.type: Easing.InOutSine }
                NumberAnimation { target: turn; property: "angle"; to: 230; duration: 900; easing.type: Easing.InOutSine }
                NumberAnimation { target: turn; property: "angle"; to: 360; duration: 1300; easing.type: Easing.OutElastic; easing.period: 0.5 }
            }
        }
        ParallelAnimation {
            NumberAnimation { target: letters; property: "opacity"; to: 1; duration: 700; easing.type: Easing.OutQuad }
            NumberAnimation { target: letters; property: "y"; from: 26; to: 0; duration: 700; easing.type: Easing.OutCubic }
            SequentialAnimation {
                PauseAnimation { duration: 450 }
                NumberAnimation { target: motto; property: "opacity"; to: 1; duration: 600 }
            }
        }
        PauseAnimation { duration: 1400 }
        NumberAnimation { target: dark; property: "opacity"; to: 1; duration: 380; easing.type: Easing.InQuad }
    }
}
