import QtQuick

/// Steps of a mate's combo: lit ones are done.
Row {
    id: root

    property int filled
    property int total

    spacing: 12
    Repeater {
        model: root.total
        Rectangle {
            required property int index
            readonly property bool lit: index < root.filled
            width: 17
            height: 17
            radius: 3
            rotation: 45
            antialiasing: true
            color: lit ? Colours.flame : Colours.plumDeep
            border { width: 2; color: lit ? Colours.goldBright : Colours.goldLine }
        }
    }
}
