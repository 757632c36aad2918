import QtQuick
import Oathvane.Canvas

/// A value that the player drags: the bar glows up to the lantern-gold knob.
Item {
    id: root

    property alias value: slider.value
    property alias interactable: slider.interactable

    implicitWidth: 520
    implicitHeight: 72

    Slider { id: slider }
    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width
        height: 20
        radius: 10
        color: Colours.plumDeep
        border { width: 2; color: Colours.goldLine }
        Rectangle {
            x: 4
            y: 4
            width: Math.max(12, knob.x + knob.width / 2 - 4)
            height: 12
            radius: 6
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: Colours.emberDeep }
                GradientStop { position: 1; color: Colours.flame }
            }
        }
    }
    Rectangle {
        id: knob
        x: root.value * (root.width - width)
        anchors.verticalCenter: parent.verticalCenter
        width: 48
        height: 48
        radius: 24
        border { width: 3; color: Colours.goldBright }
        gradient: Gradient {
            GradientStop { position: 0; color: Colours.emberBright }
            GradientStop { position: 1; color: Colours.emberDark }
        }
    }
}
