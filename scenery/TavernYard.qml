// TavernYard.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// The yard of a tavern that is still open.
Field {
    id: root
    high: "#182038"
    middle: "#4c4260"
    low: "#c88462"
    glow: "#b0ffa870"
    sun: Qt.point(1000, 700)
    sunSize: 0

    component LitWindow: Layer {
        id: pane
        name: "tavern window"
        field: root
        away: 0.2
        Lamp { z: -1; at: Qt.point(38, 46); reach: 100; tint: "#80ffa050"; flicker: 1100 + pane.at.x }
    }

    Layer { name: "ford far"; at: Qt.point(0, 500); away: 0.5 }
    Layer {
        name: "tavern"
        at: Qt.point(0, 226)
        away: 0.2
        Particles {
            z: -1
            x: 556
            y: 64
            width: 20
            height: 10
            sprite: "Effect.spriteatlas[puff]"
            rate: 1.6
            seconds: -1
            lives: 9
            speed: 26
            direction: 60
            spread: 18
            from: 0.25
            to: 1.1
            vary: 0.3
            tint: "#40c0a0a8"
            otherTint: "#30a08c9c"
        }
    }
    Layer { name: "tavern"; at: Qt.point(1160, 226); away: 0.2; mirrored: true }
    Repeater {
        model: [254, 454, 656, 1308, 1512, 1712]
        LitWindow { required property int modelData; at: Qt.point(modelData, 582) }
    }
    Layer { sprite: "Camp.spriteatlas[lamp string]"; at: Qt.point(712, 372); away: 0.2; width: 616; height: 146; opacity: 0.8 }
    Layer { name: "barrels"; at: Qt.point(930, 668); away: 0.05; width: 208; height: 120 }
    Layer {
        name: "sign post"
        at: Qt.point(990, 436)
        away: 0.05
        Lamp { z: -1; at: Qt.point(166, 100); reach: 150 }
        Hanging { name: "yard lantern"; field: null; at: Qt.point(141, 42); lean: 1.6; time: 2700 }
        Hanging { name: "tavern sign"; field: null; at: Qt.point(14, 42); lean: 2.4 }
    }
    Layer { name: "yard ground"; at: Qt.point(0, 766) }
    Glade {}
}
