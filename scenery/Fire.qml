import QtQuick
import Oathvane.Canvas

/// A brazier with its flames, and the light that it throws. The item's place is where its feet stand.
Item {
    id: root

    property real size: 200
    property real reach: 520

    Lamp { at: Qt.point(0, -root.size * 0.9); reach: root.reach; tint: "#c0ff9a4a"; flicker: 700 }
    Picture { x: -width / 2; y: -height * 0.95; width: root.size; height: root.size; sprite: "Scenery.spriteatlas[brazier]" }
    Particles {
        x: -width / 2
        y: -root.size * 0.8
        width: root.size * 0.36
        height: 10
        sprite: "Effect.spriteatlas[flame]"
        rate: 16
        seconds: -1
        lives: 0.9
        speed: root.size * 0.6
        direction: 90
        spread: 22
        from: 0.75 * root.size / 200
        to: 0.1
        vary: 0.35
        tint: "#b0ff8a3a"
        otherTint: "#a0ff5a2a"
        glowing: true
    }
}
