// HitFeathers.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Birds lose feathers, which take their time to come down.
Debris {
    id: root
    objectName: "HitFeathers"
    Particles {
        playsWhenShown: false
        x: -20; y: -30; width: 40; height: 60
        sprite: "Effect.spriteatlas[feather]"
        count: 4 + 5 * root.force
        speed: 300; vary: 0.6
        direction: root.away(60); spread: 150
        lives: 1.5; fall: 90; drag: 0.06; spin: 200
        from: 0.34; to: 0.28
        tint: Colours.parchment; otherTint: Colours.textMuted
    }
}
