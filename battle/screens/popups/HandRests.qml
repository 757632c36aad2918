import QtQuick
import Oathvane.Look

/// Lies over a battle while something is looked up: the field stays in sight, the hand rests. What tells of it, `panel`,
/// opens softly.
Rectangle {
    id: root
    property Item panel

    anchors.fill: parent
    onVisibleChanged: if (visible) opening.restart()
    Component.onCompleted: opening.restart()
    ParallelAnimation {
        id: opening
        NumberAnimation { target: root.panel; property: "opacity"; from: 0; to: 1; duration: Motion.quick }
        NumberAnimation { target: root.panel; property: "scale"; from: 0.96; to: 1; duration: Motion.quick; easing.type: Easing.OutCubic }
    }
    gradient: Gradient {
        GradientStop { position: 0; color: Qt.alpha(Colours.abyss, 0.5) }
        GradientStop { position: 0.45; color: Qt.alpha(Colours.abyss, 0.14) }
        GradientStop { position: 0.72; color: Qt.alpha(Colours.abyss, 0.74) }
        GradientStop { position: 1; color: Qt.alpha(Colours.abyss, 0.86) }
    }
}
