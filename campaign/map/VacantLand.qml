// VacantLand.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A spot by the road where somebody waits today: a ring of light on the ground, and a pin. Seen only on such a day.
Picture {
    id: root
    objectName: "VacantLand"

    /// What the pin calls to, as `Stage` has it.
    property string kind
    property bool chosen: false
    /// In seconds: pins come one after the other.
    property real delay: 0
    readonly property color light: Colours.waiting[kind || "event"]
    property bool away: false       ///< as `Stage` has it

    z: chosen ? 2 : 0
    width: 190
    height: 190
    // One presses the pin as well as the ring.
    Item { Node.active: !root.away; x: 10; y: Math.max(-80, -root.y); width: 170; height: 150 - y; Button {} }

    Item {
        x: 95
        y: 95
        opacity: root.away ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: Motion.quick } }
        Picture {
            objectName: "Holo"
            x: -84
            y: -34
            width: 168
            height: 68
            sprite: "Effect.spriteatlas[ring]"
            tint: root.light
            Picture {
                objectName: "Spot"
                x: 24
                y: 8
                width: 120
                height: 52
                sprite: "Effect.spriteatlas[glow]"
                tint: Qt.lighter(root.light, 1.4)
                SequentialAnimation on opacity {
                    loops: Animation.Infinite
                    NumberAnimation { to: 0.4; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
                    NumberAnimation { to: 0.9; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
                }
            }
        }
        Item {
            objectName: "Type"
            // Close to the status bar it comes down over its ring, so that it is seen until a bubble takes over.
            y: Math.max(0, Math.min(100, 190 - root.y))
            scale: root.chosen ? 1.5 : 1.28
            SoftLight { x: -62; y: -138; width: 124; height: 140; tint: "#90140e16"; heart: 0 }
            Pin { kind: root.kind; delay: root.delay }
        }
    }
}
