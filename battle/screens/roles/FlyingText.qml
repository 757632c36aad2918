// FlyingText.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A number that flies up from whom it befell.
Text {
    id: root
    objectName: "FlyingText"
    font: Type.flying
    style: Text.Outline
    styleColor: Colours.numberLine

    // More of them behind, so that the outline is thick enough for any ground.
    Repeater {
        model: [[-3, 0], [3, 0], [0, -3], [0, 4]]
        Text {
            required property var modelData
            z: -1
            x: modelData[0]
            y: modelData[1]
            text: root.text
            font: root.font
            color: Colours.numberLine
            style: Text.Outline
            styleColor: color
        }
    }
}
