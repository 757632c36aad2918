import QtQuick

/// A layer that grows from its lower edge and leans with the wind.
Layer {
    id: root

    property real lean: 1.4
    property int time: 3300

    transformOrigin: Item.Bottom
    SequentialAnimation on rotation {
        loops: Animation.Infinite
        NumberAnimation { from: -root.lean; to: root.lean; duration: root.time; easing.type: Easing.InOutSine }
        NumberAnimation { from: root.lean; to: -root.lean; duration: root.time; easing.type: Easing.InOutSine }
    }
}
