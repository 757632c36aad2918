// HitDust.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Cloth and flesh: dust is beaten out of the clothes, and the ground gives some as well.
Debris {
    id: root
    objectName: "HitDust"
    Particles {
        playsWhenShown: false
        x: -20; y: -40; width: 40; height: 80
        sprite: "Effect.spriteatlas[puff]"
        count: 3 + 4 * root.force
        speed: 150; vary: 0.5
        direction: root.away(30); spread: 150
        lives: 0.6; fall: -30; drag: 0.1; spin: 60
        from: 0.16; to: 0.5
        tint: Qt.alpha(Colours.parchmentDeep, 0.4); otherTint: Qt.alpha(Colours.afterglow, 0.3)
    }
    Particles {
        playsWhenShown: false
        x: -10; y: -30; width: 20; height: 60
        sprite: "Effect.spriteatlas[spark]"
        count: 4 + 6 * root.force
        speed: 420; vary: 0.6
        direction: root.away(40); spread: 110
        lives: 0.4; fall: 1100; drag: 0.3
        from: 0.6; to: 0.2
        tint: Colours.lacking; otherTint: Colours.sun; glowing: true
    }
}
