import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A painted place behind a talk, made alive: the last light breathes, mist drifts, embers rise.
Item {
    id: root

    property string sprite
    /// Where its landmark stands, from the left edge (0) to the right one (1).
    property real landmark: 0.5

    anchors.fill: parent
    clip: true

    Item {
        id: view
        width: root.height * 16 / 9
        height: root.height
        x: root.width * root.landmark - width * 0.5      // where it is painted

        // Beyond its edges the land goes on, mirrored.
        Repeater {
            model: [-1, 0, 1]
            Picture { required property int modelData; x: modelData * view.width; width: view.width; height: view.height; mirrored: modelData !== 0; sprite: root.sprite }
        }
        SoftLight {
            x: view.width * 0.5 - width / 2
            y: view.height * 0.5 - height / 2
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
    }
    Mist { home: 200; y: root.height * 0.6; width: 1300; height: 130; tint: "#48ffc890" }
    Mist { home: 900; y: root.height * 0.66; width: 1100; height: 110; tint: "#38e0a0b0"; reach: -240; time: 52000 }
    Sparks { rate: 12; reach: 0.35 }
}
