import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Every figure, in its seven movements at their liveliest moment.
Rectangle {
    id: page

    property var moments: ({ Idle: 0.4, SAttack: 0.5, LAttack: 0.6, Hit: 0.25, Dead: 0.5, Sing: 0.5, Skill: 0.58 })
    readonly property int columns: 5
    readonly property int rows: Math.ceil(figures.length / columns)
    readonly property real cell: (height - 20) / rows

    width: 1920
    height: 1080
    gradient: Gradient {
        GradientStop { position: 0; color: Colours.dusk }
        GradientStop { position: 1; color: "#8a6a68" }
    }
    Repeater {
        model: figures
        Row {
            id: line
            required property string modelData
            required property int index
            x: 10 + Math.floor(index / page.rows) * page.width / page.columns
            y: 10 + index % page.rows * page.cell
            Repeater {
                model: Object.keys(page.moments)
                Item {
                    required property string modelData
                    width: page.cell - 2
                    height: page.cell
                    ClipFrame {
                        anchors.centerIn: parent
                        width: page.cell * 0.92
                        height: width
                        clip: `${line.modelData}_${parent.modelData}.asset`
                        frame: page.moments[parent.modelData] * 20
                    }
                }
            }
        }
    }
}
