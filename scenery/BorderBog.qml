// BorderBog.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A bog where the border is lost. Small lights lead astray.
Field {
    high: "#1c2630"
    middle: "#4c5258"
    low: "#bc9c6c"
    sunlight: "#f4e4b4"
    glow: "#b0e8c484"
    sun: Qt.point(1020, 620)
    sunSize: 130

    /// Wanders over the water and goes out now and then.
    component Wisp: SoftLight {
        id: wisp
        property point home
        property int time: 9000
        x: home.x - 60
        width: 130
        height: 130
        tint: "#e0d8f0a0"
        heart: 0.9
        Rectangle { anchors.centerIn: parent; width: 10; height: 10; radius: 5; color: "#f4ffd0" }
        SequentialAnimation on x {
            loops: Animation.Infinite
            NumberAnimation { to: wisp.home.x + 30; duration: wisp.time; easing.type: Easing.InOutSine }
            NumberAnimation { to: wisp.home.x - 150; duration: wisp.time; easing.type: Easing.InOutSine }
        }
        SequentialAnimation on y {
            loops: Animation.Infinite
            NumberAnimation { from: wisp.home.y - 60; to: wisp.home.y - 90; duration: wisp.time * 0.37; easing.type: Easing.InOutSine }
            NumberAnimation { from: wisp.home.y - 90; to: wisp.home.y - 60; duration: wisp.time * 0.37; easing.type: Easing.InOutSine }
        }
        SequentialAnimation on opacity {
            loops: Animation.Infinite
            NumberAnimation { to: 0.9; duration: wisp.time * 0.3; easing.type: Easing.InOutSine }
            NumberAnimation { to: 0.2; duration: wisp.time * 0.5; easing.type: Easing.InOutSine }
        }
    }

    Layer { name: "bog far"; at: Qt.point(0, 470); away: 0.75 }
    Mist { home: 200; y: 620; width: 1200; height: 110; tint: "#70e4d8b0" }
    Layer { name: "bog trees"; at: Qt.point(0, 270); away: 0.4 }
    Water { name: "bog water"; y: 688; sunlight: "#b0f4e0a8" }
    Layer { name: "bog islands"; at: Qt.point(0, 690); away: 0.15 }
    Mist { home: 800; y: 690; width: 1200; height: 100; tint: "#60d8d4b0"; reach: -300; time: 48000 }
    Wisp { home: Qt.point(300, 650) }
    Wisp { home: Qt.point(960, 690); time: 11000 }
    Wisp { home: Qt.point(1120, 640); time: 8000 }
    Wisp { home: Qt.point(1560, 620); time: 10000 }
    Swaying { name: "bog reeds"; at: Qt.point(-110, 396); away: 0.05 }
    Swaying { name: "bog reeds"; at: Qt.point(1740, 400); away: 0.05; mirrored: true; time: 3900 }
    Layer { name: "ford ground"; at: Qt.point(0, 766); tint: "#c4ffe8" }
    Glade { tint: "#60c8b070" }
}
