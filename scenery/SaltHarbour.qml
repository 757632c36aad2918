// SaltHarbour.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A quay at nightfall. The lighthouse turns its beam over land and sea.
Field {
    high: "#172036"
    middle: "#4c4a66"
    low: "#cf8c6c"
    glow: "#c8ffb080"
    sun: Qt.point(950, 680)
    sunSize: 150

    Layer { name: "harbour coast"; at: Qt.point(0, 460); away: 0.75 }
    Water { name: "harbour sea"; y: 690; sunAt: 950 }
    Layer {
        name: "lighthouse"
        at: Qt.point(964, 400)
        away: 0.5
        Picture {
            x: 123
            y: 14
            width: 900
            height: 96
            sprite: "Scenery.spriteatlas[beam]"
            tint: "#70ffe6b0"
            transform: Scale {
                SequentialAnimation on xScale {
                    loops: Animation.Infinite
                    NumberAnimation { from: 1; to: -1; duration: 8000; easing.type: Easing.InOutSine }
                    NumberAnimation { from: -1; to: 1; duration: 8000; easing.type: Easing.InOutSine }
                }
            }
        }
        SoftLight {
            x: 33
            y: -28
            width: 180
            height: 180
            tint: "#d0ffdc9a"
            // Brightest while the beam points at the quay.
            SequentialAnimation on opacity {
                loops: Animation.Infinite
                NumberAnimation { from: 0.4; to: 1; duration: 4000; easing.type: Easing.InCubic }
                NumberAnimation { from: 1; to: 0.4; duration: 4000; easing.type: Easing.OutCubic }
            }
        }
    }
    Swaying { name: "fishing boat"; at: Qt.point(226, 336); away: 0.2; lean: 0.9 }
    Swaying { name: "fishing boat"; at: Qt.point(1370, 396); away: 0.2; width: 374; height: 391; lean: 1.1; mirrored: true; time: 2900 }
    Layer { name: "quay posts"; at: Qt.point(0, 664); away: 0.05 }
    Layer { name: "yard ground"; at: Qt.point(0, 766); tint: "#e0e4ff" }
    Glade {}
}
