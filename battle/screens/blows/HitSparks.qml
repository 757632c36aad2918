// HitSparks.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Iron on iron: a blow that a shield has caught, or that met armour.
Debris {
    id: root
    objectName: "HitSparks"
    Particles {
        playsWhenShown: false
        x: -12; y: -30; width: 24; height: 60
        sprite: "Effect.spriteatlas[spark]"
        count: 10 + 12 * root.force
        speed: 520; vary: 0.6
        direction: root.away(35); spread: 130
        lives: 0.45; fall: 900; drag: 0.2
        from: 0.75; to: 0.15
        tint: Colours.sun; otherTint: Colours.lamp; glowing: true
    }
}
