import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Every effect as a strip of five frames.
Rectangle {
    id: page

    readonly property int rows: Math.ceil(effects.length / 3)
    readonly property real cell: Math.min(126, 1060 / rows)

    width: 1920
    height: 1080
    gradient: Gradient {
        GradientStop { position: 0; color: Colours.dusk }
        GradientStop { position: 1; color: "#6a4a50" }
    }
    Repeater {
        model: effects.length * 5
        Item {
            id: place
            required property int index
            readonly property int which: Math.floor(index / 5)
            x: 10 + Math.floor(which / page.rows) * 640 + index % 5 * 125
            y: 10 + which % page.rows * page.cell
            width: 125
            height: page.cell
            clip: true
            ClipFrame {
                anchors.fill: parent
                scale: 0.4
                clip: effects[place.which] + ".asset"
                frame: [1.5, 3, 5, 7.5, 10.5][place.index % 5]
            }
            Label { visible: place.index % 5 === 0; text: effects[place.which]; font: Type.small }
        }
    }
}
