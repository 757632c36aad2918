import QtQuick
import Oathvane.Look

/// Lies over a battle while something is looked up: the field stays in sight, the hand rests.
Rectangle {
    anchors.fill: parent
    gradient: Gradient {
        GradientStop { position: 0; color: Qt.alpha(Colours.abyss, 0.5) }
        GradientStop { position: 0.45; color: Qt.alpha(Colours.abyss, 0.14) }
        GradientStop { position: 0.72; color: Qt.alpha(Colours.abyss, 0.74) }
        GradientStop { position: 1; color: Qt.alpha(Colours.abyss, 0.86) }
    }
}
