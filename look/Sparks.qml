import QtQuick
import QtQuick.Particles

/// Embers that drift up with the evening wind.
ParticleSystem {
    id: root

    property real rate: 12
    property real reach: 0.3        ///< the part of the item from which they rise

    anchors.fill: parent
    ImageParticle {
        source: "qrc:///particleresources/glowdot.png"
        color: Colours.spark
        colorVariation: 0.2
    }
    Emitter {
        width: root.width
        y: root.height * (1 - root.reach)
        emitRate: root.rate
        lifeSpan: 6500
        size: 13
        sizeVariation: 10
        velocity: AngleDirection { angle: -80; angleVariation: 30; magnitude: 80 }
    }
}
