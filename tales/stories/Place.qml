import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A painted place behind a talk, made alive: the last light breathes, mist drifts, embers rise. Beyond its edges the land
/// goes on, mirrored. Without a picture its tint lies over whatever is there.
Picture {
    id: view

    readonly property bool isPlace: sprite !== "" && tint.a > 0
    /// Where its landmark stands, from the left edge (0) to the right one (1).
    property real landmark: 0.5

    width: parent.height * 16 / 9
    height: parent.height
    x: parent.width * landmark - width / 2

    Rectangle { visible: !view.sprite; x: -view.x; width: view.parent.width; height: parent.height; color: view.tint }
    // The painter rims the land where a picture ends: what goes on there covers that line, and leaves out its own.
    Repeater {
        model: [-1, 1]
        Item {
            required property int modelData
            readonly property real rim: 4
            x: modelData * (view.width - rim)
            width: view.width
            height: view.height
            clip: true
            Picture { x: -modelData * rim; width: view.width; height: view.height; mirrored: true; sprite: view.sprite; tint: view.tint }
        }
    }
    // Made when there is a place: what nobody sees must not move.
    Loader {
        active: view.isPlace && view.visible
        x: -view.x
        width: view.parent.width
        height: parent.height
        sourceComponent: Item {
            SoftLight {
                anchors.centerIn: parent
                width: 1500
                height: 900
                tint: "#70ffb868"
                heart: 0.3
                SequentialAnimation on opacity {
                    loops: Animation.Infinite
                    NumberAnimation { to: 0.7; duration: Motion.breath; easing.type: Easing.InOutSine }
                    NumberAnimation { to: 1; duration: Motion.breath; easing.type: Easing.InOutSine }
                }
            }
            Mist { home: 200; y: parent.height * 0.6; width: 1300; height: 130; tint: "#48ffc890" }
            Mist { home: 900; y: parent.height * 0.66; width: 1100; height: 110; tint: "#38e0a0b0"; reach: -240; time: 52000 }
            Sparks { rate: 12; reach: 0.35 }
        }
    }
}
