import QtQuick
import Oathvane.Canvas

/// Calls to a place, on whose spot its tip stands. It falls onto the map and bounces.
Picture {
    id: pin
    objectName: "Image"

    /// As `Stage` has them.
    property string kind
    property real delay
    readonly property real rest: -137

    x: -54
    y: rest
    width: 108
    height: 140

    FeedbackPlayer {
        ChangeStep { target: pin; property: "opacity"; from: 0; to: 1; duration: pin.delay + 0.06; easing.type: Easing.InExpo }
        ChangeStep { after: pin.delay; target: pin; property: "y"; from: pin.rest - 60; to: pin.rest; duration: 0.32; easing.type: Easing.OutBounce }
        SoundStep { after: pin.delay + 0.1; sound: "PinDrop" + (1 + Math.floor(pin.delay / 0.09) % 3) }
    }
    Picture { objectName: "Icon"; x: 54 - width / 2; y: (pin.kind === "boss" ? 58 : 82) - height / 2 }
}
