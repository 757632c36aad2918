import QtQuick
import QtQuick.Particles

/// Sparks that burst from behind a card that was taken, in the colour of its rarity.
ParticleSystem {
    id: root

    property int rarity: 0

    ImageParticle {
        source: "qrc:///particleresources/glowdot.png"
        color: Colours.rarityLight[root.rarity]
        colorVariation: 0.1
    }
    Emitter {
        x: -150
        y: -215
        width: 300
        height: 430
        shape: RectangleShape { fill: false }
        emitRate: 400
        lifeSpan: 900
        lifeSpanVariation: 300
        size: 26
        sizeVariation: 14
        endSize: 2
        velocity: TargetDirection { targetX: 0; targetY: 0; magnitude: -190; magnitudeVariation: 90 }
        enabled: life.running
    }
    Timer { id: life; interval: 350; running: true }
}
