import QtQuick
import Oathvane.Look

/// A bank of mist that drifts to and fro.
SoftLight {
    id: root

    property real home
    property real reach: 160
    property int time: 38000

    heart: 0.15
    SequentialAnimation on x {
        loops: Animation.Infinite
        NumberAnimation { from: root.home; to: root.home + root.reach; duration: root.time; easing.type: Easing.InOutSine }
        NumberAnimation { from: root.home + root.reach; to: root.home; duration: root.time; easing.type: Easing.InOutSine }
    }
}
