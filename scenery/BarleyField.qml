// BarleyField.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A barley field that nobody will finish cutting: far off, the last cart burns.
Field {
    middle: "#6c5060"
    low: "#e2a266"
    sun: Qt.point(980, 636)

    Layer { name: "barley hills"; at: Qt.point(0, 440); away: 0.75 }
    Layer { name: "barley far"; at: Qt.point(0, 616); away: 0.4 }
    Layer {
        name: "burning cart"
        at: Qt.point(1040, 622)
        away: 0.35
        width: 120
        height: 88
        Lamp { z: -1; at: Qt.point(62, 20); reach: 130; tint: "#c0ff8a3a"; flicker: 600 }
        Particles {
            x: 30
            width: 40
            height: 10
            sprite: "Effect.spriteatlas[puff]"
            rate: 3
            seconds: -1
            lives: 9
            speed: 34
            direction: 66
            spread: 16
            from: 0.2
            to: 1.3
            vary: 0.3
            tint: "#60382a34"
            otherTint: "#404a3640"
        }
        Particles {
            x: 20
            y: 16
            width: 60
            height: 10
            sprite: "Effect.spriteatlas[flame]"
            rate: 14
            seconds: -1
            lives: 0.9
            speed: 46
            direction: 84
            spread: 22
            from: 0.32
            to: 0.06
            vary: 0.4
            tint: "#c0ff8a3a"
            otherTint: "#b0ff5a2a"
            glowing: true
        }
    }
    Layer { name: "barley middle"; at: Qt.point(0, 644); away: 0.2 }
    Layer { name: "stooks"; at: Qt.point(0, 640); away: 0.1 }
    Swaying { name: "barley near"; at: Qt.point(-90, 460); away: 0.05 }
    Swaying { name: "barley near"; at: Qt.point(1720, 456); away: 0.05; mirrored: true; time: 3900 }
    Layer { name: "forest ground"; at: Qt.point(0, 766); tint: "#fff4e4" }
    Glade { y: 730 }
}
