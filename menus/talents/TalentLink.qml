import QtQuick
import QtQuick.Shapes
import Oathvane.Canvas
import Oathvane.Look

/// A bough of a talent tree, from a talent to one that needs it. Light runs up in it once both are learned: it follows
/// the colours of its two halves and their "light", which are pictures without a sprite.
Item {
    id: root

    property Item from
    property Item to
    property string name            ///< "line0-1"
    property bool lit: false
    property var tones: Colours.links.chosen    ///< of its light and the glow round it
    property real thick: 26

    readonly property point a: Qt.point(from.x + from.width / 2, from.y + from.height / 2)
    readonly property point b: Qt.point(to.x + to.width / 2, to.y + to.height / 2)
    readonly property real bend: (a.y - b.y) * 0.55
    /// How far light has run up in it, from 0 to 1.
    property real shone: lit ? 1 : 0
    Behavior on shone {
        enabled: root.to.known
        SequentialAnimation {
            PauseAnimation { duration: root.lit && root.to.lit ? Motion.slow : 0 }
            NumberAnimation { duration: Motion.calm; easing.type: Easing.OutCubic }
        }
    }

    component Half: Picture {
        property alias light: light
        tint: root.lit ? root.tones[0] : Colours.links.unlit
        Picture { id: light; objectName: "light"; Node.active: root.lit; tint: root.tones[1] }
    }
    Half { id: half; objectName: root.name + " (0)" }
    Half { objectName: root.name + " (1)" }

    component Bough: ShapePath {
        id: bough
        fillColor: "transparent"
        capStyle: ShapePath.RoundCap
        startX: root.a.x
        startY: root.a.y
        PathCubic { control1X: root.a.x; control1Y: root.a.y - root.bend; control2X: root.b.x; control2Y: root.b.y + root.bend; x: root.b.x; y: root.b.y }
    }
    component Light: Bough {
        strokeStyle: root.shone < 1 ? ShapePath.DashLine : ShapePath.SolidLine
        dashPattern: [Math.max(0.01, root.shone * 1.1 * Math.hypot(root.a.x - root.b.x, root.a.y - root.b.y) / strokeWidth), 1000]
    }
    Shape {
        Bough { strokeWidth: root.thick + 4; strokeColor: "#7a5248" }
        Bough { strokeWidth: root.thick; strokeColor: "#241820" }
        Bough { strokeWidth: 6; strokeColor: Colours.links.unlit }
    }
    Loader {
        active: root.shone > 0
        sourceComponent: Shape {
            Light { strokeWidth: 14; strokeColor: half.light.Node.active ? half.light.tint : "transparent" }
            Light { strokeWidth: 6; strokeColor: half.tint }
        }
    }
}
