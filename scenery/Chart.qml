import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The borderland as the campaign map shows it, 5.94 x 5.94 units of a world, with the shadows of clouds passing over.
Item {
    id: root

    component CloudShadow: SoftLight {
        id: cloud
        property real from
        property int time: 90000
        tint: "#4a140f1e"
        heart: 0.1
        NumberAnimation on x { from: cloud.from; to: cloud.from + 3400; duration: cloud.time; loops: Animation.Infinite }
    }

    x: -width / 2
    y: -height / 2
    width: 2376
    height: 2376
    clip: true

    Picture { anchors.fill: parent; sprite: "Chart.spriteatlas[borderland]" }
    CloudShadow { from: -1000; y: 300; width: 900; height: 420 }
    CloudShadow { from: -1500; y: 1100; width: 1200; height: 560; time: 120000 }
    CloudShadow { from: -2300; y: 1700; width: 800; height: 360; time: 104000 }
    Particles {
        y: 400
        width: 2376
        height: 1976
        sprite: "Effect.spriteatlas[spark]"
        rate: 16
        seconds: -1
        lives: 6
        speed: 26
        direction: 80
        spread: 40
        from: 0.18
        to: 0.4
        vary: 0.6
        tint: "#a0ffcf80"
        otherTint: "#80ff9a5c"
        glowing: true
    }
}
