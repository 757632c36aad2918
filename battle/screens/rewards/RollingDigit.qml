import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One digit of a `RollingNumber`.
Item {
    id: root

    property font font: Type.strongTitle
    property color color: "white"

    Node.active: false
    width: Math.ceil(size.advanceWidth) + 2
    height: Math.ceil(size.boundingRect.height * 1.1)
    clip: true

    JumpingText { textObj: column }
    TextMetrics { id: size; font: root.font; text: "0" }
    Column {
        id: column
        objectName: "TextObj"
        Repeater {
            // More than the digits: a wheel that stops swings a little too far.
            model: 11
            StrongLabel {
                width: root.width
                height: root.height
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
                font: root.font
                color: root.color
                text: index % 10
            }
        }
    }
}
