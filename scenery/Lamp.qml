import QtQuick
import Oathvane.Look

/// The restless light of a fire or lantern around its middle.
SoftLight {
    id: root

    property point at
    property real reach: 120
    property int flicker: 900

    x: at.x - reach
    y: at.y - reach
    width: 2 * reach
    height: 2 * reach
    tint: Qt.alpha(Colours.lamp, 0.82)
    SequentialAnimation on opacity {
        loops: Animation.Infinite
        NumberAnimation { to: 0.72; duration: root.flicker; easing.type: Easing.InOutSine }
        NumberAnimation { to: 1; duration: root.flicker * 0.6; easing.type: Easing.InOutSine }
        NumberAnimation { to: 0.84; duration: root.flicker * 0.4; easing.type: Easing.InOutSine }
        NumberAnimation { to: 1; duration: root.flicker * 1.3; easing.type: Easing.InOutSine }
    }
}
