import QtQuick

/// Life left of a role, with its numbers.
Rectangle {
    id: root

    property real share: 1
    property real trail: share      ///< what has just been lost, for a moment
    property string text
    readonly property alias label: label
    property bool ofFoe: false
    property color tone: ofFoe ? Colours.foeLife : Colours.friendLife

    implicitWidth: 164
    implicitHeight: 36
    radius: height / 2
    color: Colours.plumDeep
    border { width: 2; color: Colours.goldLine }

    Item {
        visible: root.trail > root.share
        x: 4
        y: 4
        width: (root.width - 8) * Math.max(0, Math.min(1, root.trail))
        height: root.height - 8
        clip: true
        Rectangle { width: root.width - 8; height: parent.height; radius: height / 2; color: Colours.goldBright }
    }
    Item {
        x: 4
        y: 4
        width: (root.width - 8) * Math.max(0, Math.min(1, root.share))
        height: root.height - 8
        clip: true
        Rectangle {
            width: root.width - 8
            height: parent.height
            radius: height / 2
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.lighter(root.tone, 1.15) }
                GradientStop { position: 1; color: Qt.darker(root.tone, 1.35) }
            }
        }
    }
    StrongLabel {
        id: label
        anchors.centerIn: parent
        text: root.text
        font: Type.strongSmall
        color: "white"
    }
}
