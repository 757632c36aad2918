import QtQuick
import Oathvane.Canvas

/// A pin falls onto the map and bounces.
FeedbackPlayer {
    id: root

    property Item pin
    property real delay
    readonly property real rest: -137
    readonly property int take: 1 + Math.floor(delay / 0.09) % 3

    ChangeStep { target: root.pin; property: "opacity"; from: 0; to: 1; duration: root.delay + 0.06; easing.type: Easing.InExpo }
    ChangeStep { after: root.delay; target: root.pin; property: "y"; from: root.rest - 60; to: root.rest; duration: 0.32; easing.type: Easing.OutBounce }
    SoundStep { after: root.delay + 0.1; sound: "PinDrop" + root.take }
}
