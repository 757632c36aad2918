import QtQuick
import Oathvane.Canvas

/// Slow lights between grass and leaves.
Particles {
    sprite: "Effect.spriteatlas[spark]"
    rate: 5
    seconds: -1
    lives: 5
    speed: 16
    direction: 90
    spread: 360
    from: 0.2
    to: 0.45
    vary: 0.6
    tint: "#ffe08a"
    otherTint: "#c8e07a"
    glowing: true
}
