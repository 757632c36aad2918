// HitSplinters.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Wood, straw and bone: whoever is made of it comes apart a little.
Debris {
    id: root
    objectName: "HitSplinters"
    Particles {
        playsWhenShown: false
        x: -16; y: -40; width: 32; height: 80
        sprite: "Effect.spriteatlas[shard]"
        count: 6 + 8 * root.force
        speed: 430; vary: 0.6
        direction: root.away(50); spread: 120
        lives: 0.75; fall: 1300; drag: 0.5; spin: 720
        from: 0.5; to: 0.32
        tint: Colours.parchmentDeep; otherTint: Colours.wood
    }
}
