// Ford.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A river that can be crossed here, at sunset.
Field {
    id: root
    middle: "#6a5064"
    low: "#e0a070"
    sun: Qt.point(1020, 600)

    Layer { name: "ford far"; at: Qt.point(0, 430); away: 0.75 }
    Layer {
        id: bird
        name: "heron"
        at: Qt.point(0, 400)
        away: 0.8
        width: 60
        height: 60
        transform: Translate {
            NumberAnimation on x { from: 2100; to: -120; duration: 64000; loops: Animation.Infinite }
        }
    }
    Layer { name: "ford bank"; at: Qt.point(0, 490); away: 0.5 }
    Item {
        y: 686
        width: 2040
        height: 130
        clip: true
        Picture { sprite: "Scenery.spriteatlas[ford water]" }
        SoftLight { x: 820; width: 400; height: 260; y: -60; tint: "#d0ffe0a8"; heart: 0.4 }
        Picture {
            sprite: "Scenery.spriteatlas[ford shades]"
            SequentialAnimation on x {
                loops: Animation.Infinite
                NumberAnimation { from: -26; to: 26; duration: 7000; easing.type: Easing.InOutSine }
                NumberAnimation { from: 26; to: -26; duration: 7000; easing.type: Easing.InOutSine }
            }
        }
        Picture {
            sprite: "Scenery.spriteatlas[ford glints]"
            SequentialAnimation on x {
                loops: Animation.Infinite
                NumberAnimation { from: 40; to: -40; duration: 5200; easing.type: Easing.InOutSine }
                NumberAnimation { from: -40; to: 40; duration: 5200; easing.type: Easing.InOutSine }
            }
            SequentialAnimation on opacity {
                loops: Animation.Infinite
                NumberAnimation { to: 0.35; duration: 1700; easing.type: Easing.InOutSine }
                NumberAnimation { to: 0.9; duration: 2100; easing.type: Easing.InOutSine }
            }
        }
    }
    Layer { name: "ford stones"; at: Qt.point(0, 690); away: 0.1 }
    Swaying { name: "ford reeds"; at: Qt.point(-60, 400); away: 0.05 }
    Swaying { name: "ford reeds"; at: Qt.point(1690, 396); away: 0.05; mirrored: true; time: 3900 }
    Layer { name: "ford ground"; at: Qt.point(0, 766) }
    Glade { y: 730 }
    Fireflies { x: 200; y: 620; width: 1640; height: 260; rate: 3 }
}
