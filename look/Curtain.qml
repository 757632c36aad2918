import QtQuick
import Oathvane.Canvas

/// Darkens the screen behind a dialog and keeps every touch from it.
Rectangle {
    Node.touch: Node.Solid
    anchors.fill: parent
    color: Colours.curtain
}
