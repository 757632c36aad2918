import QtQuick

/// A diamond with a line that fades away from the title beside it.
Row {
    id: root

    property bool toLeft: false
    property real length: 360

    spacing: 14
    layoutDirection: toLeft ? Qt.RightToLeft : Qt.LeftToRight

    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        width: 18
        height: 18
        rotation: 45
        antialiasing: true
        color: Colours.flame
        border { width: 2; color: Colours.goldBright }
    }
    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        width: root.length
        height: 3
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: root.toLeft ? 1 : 0; color: Colours.goldBright }
            GradientStop { position: root.toLeft ? 0 : 1; color: Qt.alpha(Colours.goldBright, 0) }
        }
    }
}
