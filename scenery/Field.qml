import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Where a battle is fought, seen at dusk: a sky with the low sun, layers that lie one behind the other, and the ground on
/// which the figures stand.
///
/// It is laid out from its upper left corner, 2040 x 1520: a world's backdrop of 4.8 x 3.6 with some room on all sides, since
/// the camera shakes. Screens of 16:9 show what lies between 220 and 1300, the feet of the figures stand at 804.
Item {
    id: root

    /// How far the scenery has followed the camera; layers take their share of it.
    readonly property point shift: camera ? Qt.point(camera.position.x * 400, -camera.position.y * 400) : Qt.point(0, 0)
    property Camera camera

    property color high: Colours.night
    property color middle: Colours.dusk
    property color low: Colours.afterglow
    /// Where the sky meets the land, and the sun.
    property real horizon: 764
    property point sun: Qt.point(1020, 640)
    property real sunSize: 160
    property color sunlight: Colours.sun
    property color glow: "#e0ffb878"

    default property alias content: land.data

    x: -1020
    y: -760
    width: 2040
    height: 1520

    onParentChanged: {
        let item = parent
        while (item && !(item instanceof World)) item = item.parent
        camera = item ? item.camera : null
    }

    Rectangle {
        width: parent.width
        height: root.horizon + 40
        gradient: Gradient {
            GradientStop { position: 0; color: root.high }
            GradientStop { position: 0.5; color: root.middle }
            GradientStop { position: 0.86; color: root.low }
        }
    }
    SoftLight {
        x: root.sun.x - width / 2 + root.shift.x
        y: root.sun.y - height / 2 + root.shift.y
        width: 1500
        height: 1080
        tint: root.glow
        heart: 0.5
    }
    Rectangle {
        visible: root.sunSize > 0
        x: root.sun.x - width / 2 + root.shift.x
        y: root.sun.y - height / 2 + root.shift.y
        width: root.sunSize
        height: root.sunSize
        radius: width / 2
        color: root.sunlight
    }
    Item { id: land; anchors.fill: parent }
}
