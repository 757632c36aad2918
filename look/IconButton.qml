import QtQuick

/// A square plate with one sign: close, back, help.
ButtonFace {
    id: root

    property string icon
    property real iconSize: 46
    property real iconTurn: 0

    implicitWidth: Space.touch
    radius: Space.corner
    border { width: 2; color: interactable ? Colours.goldLine : Colours.ash }
    gradient: Gradient {
        GradientStop { position: 0; color: root.pressed ? Colours.plumPressed : Colours.plum }
        GradientStop { position: 1; color: Colours.plumDeep }
    }
    Icon {
        anchors.centerIn: parent
        name: root.icon
        size: root.iconSize
        rotation: root.iconTurn
    }
}
