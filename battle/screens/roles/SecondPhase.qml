// SecondPhase.prefab
import QtQuick
import QtQuick.Particles
import Oathvane.Look

/// The fire behind somebody great who has lost half of their life, and fights otherwise from now on. It stands in their
/// figure, behind it.
Item {
    id: root
    objectName: "SecondPhase"

    readonly property real stature: parent?.stature ?? 236

    z: -1

    SoftLight {
        id: blaze
        x: -width / 2
        y: -root.stature * 0.5 - height / 2
        width: root.stature * 1.7
        height: width
        tint: "#ff5a26"
        heart: 0.25
        // It flares up, and then breathes.
        SequentialAnimation on scale {
            NumberAnimation { from: 0.2; to: 1.7; duration: 260; easing.type: Easing.OutCubic }
            NumberAnimation { to: 1; duration: 420; easing.type: Easing.InOutSine }
        }
        SequentialAnimation on opacity {
            loops: Animation.Infinite
            NumberAnimation { from: 0.95; to: 0.6; duration: 900; easing.type: Easing.InOutSine }
            NumberAnimation { from: 0.6; to: 0.95; duration: 900; easing.type: Easing.InOutSine }
        }
    }
    ParticleSystem {
        ImageParticle { source: "qrc:///particleresources/glowdot.png"; color: "#ff9a4a"; colorVariation: 0.25 }
        Emitter {
            x: -root.stature * 0.4
            y: -root.stature * 0.25
            width: root.stature * 0.8
            height: root.stature * 0.25
            emitRate: 26
            lifeSpan: 1500
            lifeSpanVariation: 500
            size: 20
            sizeVariation: 10
            endSize: 3
            velocity: AngleDirection { angle: -90; angleVariation: 14; magnitude: root.stature * 0.55; magnitudeVariation: 40 }
        }
    }
}
