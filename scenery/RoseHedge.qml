// RoseHedge.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A hedge of thorns as high as a house. Red light falls through the one gap.
Field {
    high: "#24162a"
    middle: "#6a3040"
    low: "#d8623f"
    sunlight: "#ffc08a"
    glow: "#e0ff6a40"
    sun: Qt.point(1040, 630)
    sunSize: 150

    Layer { name: "hedge far"; at: Qt.point(0, 230); away: 0.4 }
    Mist { home: 500; y: 660; width: 1000; height: 110; tint: "#60ff8a5c"; reach: 120; time: 30000 }
    Layer { name: "hedge near"; at: Qt.point(0, 290); away: 0.15 }
    Layer { name: "hedge roses"; at: Qt.point(0, 400); away: 0.15 }
    Swaying { name: "thorns"; at: Qt.point(-110, 360); away: 0.05; lean: 0.8 }
    Swaying { name: "thorns"; at: Qt.point(1730, 360); away: 0.05; lean: 0.8; mirrored: true; time: 4100 }
    Layer { name: "forest ground"; at: Qt.point(0, 764); tint: "#ffd4dc" }
    Glade { tint: "#80e0583c" }
    Particles {
        x: 100
        y: 400
        width: 1840
        height: 200
        sprite: "Scenery.spriteatlas[petal]"
        rate: 2
        seconds: -1
        lives: 9
        speed: 34
        direction: -60
        spread: 40
        from: 0.5
        to: 0.4
        vary: 0.4
        tint: "#c0c8403c"
        otherTint: "#a08c2a34"
    }
}
