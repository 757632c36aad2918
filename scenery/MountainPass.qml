// MountainPass.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A pass between snowy peaks, with a watch fire above it.
Field {
    high: "#1b2440"
    middle: "#5a5270"
    low: "#d69a80"
    glow: "#d0ffc09a"

    Layer { name: "pass peaks"; at: Qt.point(0, 260); away: 0.8 }
    Mist { home: 100; y: 560; width: 1100; height: 120; tint: "#70f0d0c8"; reach: 300; time: 60000 }
    Layer { name: "pass ridge"; at: Qt.point(0, 350); away: 0.6 }
    Mist { home: 760; y: 640; width: 1200; height: 120; tint: "#60f0c8b8"; reach: -260; time: 46000 }
    Layer {
        name: "watchtower"
        at: Qt.point(240, 264)
        away: 0.3
        Lamp { z: -1; at: Qt.point(90, 56); reach: 110 }
    }
    Layer { name: "pass cliffs"; at: Qt.point(0, 60); away: 0.3 }
    Layer { name: "pass ground"; at: Qt.point(0, 744) }
    Glade {}
    Particles {
        x: -100
        y: 100
        width: 2200
        height: 60
        sprite: "Effect.spriteatlas[glow]"
        rate: 26
        seconds: -1
        lives: 11
        speed: 120
        direction: -62
        spread: 26
        from: 0.05
        to: 0.05
        vary: 0.6
        tint: "#e0f4ecf0"
        otherTint: "#a0d8cede"
    }
}
