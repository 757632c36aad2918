import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// How an answer comes and goes: one after the other from the right. Once the player has chosen, that one flashes and the
/// others fade.
Rectangle {
    id: flash

    property ResponseButton button
    property Item whole
    property int place: 0
    /// How far to the right it still is.
    property real way: 0

    anchors.fill: parent
    color: Colours.emberBright
    opacity: 0

    onVisibleChanged: if (visible) entrance.restart()
    SequentialAnimation {
        id: entrance
        PropertyAction { target: flash.whole; property: "opacity"; value: 0 }
        PauseAnimation { duration: 60 * flash.place }
        ParallelAnimation {
            NumberAnimation { target: flash; property: "way"; from: 40; to: 0; duration: 220; easing.type: Easing.OutCubic }
            NumberAnimation { target: flash.whole; property: "opacity"; from: 0; to: 1; duration: 220; easing.type: Easing.OutCubic }
        }
    }
    SequentialAnimation {
        running: flash.button.chosen
        NumberAnimation { target: flash; property: "opacity"; from: 1; to: 0.3; duration: 150 }
        NumberAnimation { targets: [flash, flash.whole]; property: "opacity"; to: 0; duration: 100 }
    }
    NumberAnimation { running: flash.button.refused; target: flash.whole; property: "opacity"; to: 0; duration: 150 }
}
