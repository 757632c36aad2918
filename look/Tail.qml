import QtQuick

/// Points from a plate to what it is about. The item's place lies on the plate's edge:
/// `Plate { Tail { x: parent.width / 2; y: parent.height } }`. It points down; `rotation: 90` points left, -90 right.
Item {
    id: root

    /// Those of the plate
    property color line: Colours.goldLine
    property real lineWidth: 2
    property color fill: Colours.plumDeep

    // The upper half stays out of sight, and the lower one opens the plate's line.
    Item {
        x: -width / 2
        y: -root.lineWidth
        width: 48
        height: 24 + root.lineWidth
        clip: true
        Rectangle {
            x: 10
            y: root.lineWidth - 14
            width: 28
            height: 28
            rotation: 45
            antialiasing: true
            color: root.fill
            border { width: root.lineWidth; color: root.line }
        }
    }
}
