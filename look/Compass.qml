import QtQuick

/// The vane's needle, looking for the wind: the game waits for somebody else.
Item {
    id: root

    property real size: 70

    width: size
    height: size
    Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: Colours.plumDeep
        border { width: 3; color: Colours.goldLine }
    }
    Icon {
        anchors.centerIn: parent
        name: "compass"
        size: root.size * 0.74
        tint: Colours.goldBright
        SequentialAnimation on rotation {
            loops: Animation.Infinite
            NumberAnimation { to: 130; duration: 900; easing.type: Easing.OutBack }
            PauseAnimation { duration: 250 }
            NumberAnimation { to: -40; duration: 1100; easing.type: Easing.OutBack }
            PauseAnimation { duration: 200 }
        }
    }
}
