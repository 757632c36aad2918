import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Every figure, in its seven movements at their liveliest moment.
Rectangle {
    id: page

    property var moments: ({ Idle: 0.4, SAttack: 0.5, LAttack: 0.6, Hit: 0.25, Dead: 0.5, Sing: 0.5, Skill: 0.58 })
    readonly property int rows: Math.ceil(figures.length / 2)
    readonly property real cell: Math.min(124, (height - 40) / rows)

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
            x: 20 + Math.floor(index / page.rows) * 950
            y: 20 + index % page.rows * page.cell
            Label { width: 150; height: page.cell; verticalAlignment: Text.AlignVCenter; text: line.modelData; font: Type.small }
            Repeater {
                model: Object.keys(page.moments)
                Item {
                    required property string modelData
                    width: 108
                    height: page.cell
                    ClipFrame {
                        anchors.centerIn: parent
                        width: page.cell * 0.86
                        height: width
                        clip: `${line.modelData}_${parent.modelData}.asset`
                        frame: page.moments[parent.modelData] * 20
                    }
                }
            }
        }
    }
}
