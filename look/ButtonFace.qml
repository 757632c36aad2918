import QtQuick
import Oathvane.Canvas

/// What every button of the game shares: it gives way under the finger, sounds, and greys when switched off.
/// What lies inside is drawn by `EmberButton`, `GoldButton` and the others.
Rectangle {
    id: face

    property alias interactable: touch.interactable
    /// Address of what one hears when it is pressed.
    property alias sound: voice.sound
    readonly property alias pressed: touch.pressed
    readonly property alias highlighted: touch.highlighted

    implicitHeight: Space.touch
    antialiasing: true
    scale: touch.pressed ? 0.965 : 1
    opacity: touch.interactable ? 1 : 0.6
    Behavior on scale { NumberAnimation { duration: Motion.press; easing.type: Easing.OutQuad } }

    AudioTrigger { id: voice }
    Button {
        id: touch
        onClicked: voice.PlayBtnSound()
    }
}
