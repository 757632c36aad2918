// CastleYard.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// The yard of a castle, its gate open towards the sunset.
Field {
    id: root
    middle: "#574660"
    low: "#e09a68"
    sun: Qt.point(1020, 610)
    sunSize: 190

    component Brazier: Item {
        id: fire
        property point at
        x: at.x
        y: at.y
        Lamp { at: Qt.point(0, -84); reach: 190 }
        Picture { sprite: "Scenery.spriteatlas[brazier]"; x: -60; y: -116 }
        Particles {
            x: -18
            y: -92
            width: 36
            height: 10
            sprite: "Effect.spriteatlas[flame]"
            rate: 12
            seconds: -1
            lives: 0.8
            speed: 70
            direction: 90
            spread: 24
            from: 0.42
            to: 0.08
            vary: 0.35
            tint: "#b0ff8a3a"
            otherTint: "#a0ff5a2a"
            glowing: true
        }
    }

    Layer { name: "yard towers"; at: Qt.point(0, 40); away: 0.5 }
    Repeater {
        model: [[226, 330], [1796, 330], [620, 290], [1404, 290]]
        Layer { required property var modelData; name: "lit window"; at: Qt.point(modelData[0], modelData[1]); away: 0.5; field: root }
    }
    Layer { name: "yard wall"; at: Qt.point(0, 326); away: 0.2 }
    Brazier { at: Qt.point(810, 350) }
    Brazier { at: Qt.point(1230, 350) }
    Hanging { name: "yard banner"; at: Qt.point(560, 420) }
    Hanging { name: "yard banner"; at: Qt.point(1350, 420); time: 4400 }
    Layer { name: "yard ground"; at: Qt.point(0, 766) }
    Glade { y: 720 }
}
