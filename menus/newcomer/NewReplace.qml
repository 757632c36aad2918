// NewReplace.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// No room for a newcomer: who or what goes? Lies over the map as well as over the rewards of a battle.
Item {
    id: root

    objectName: "NewReplace"
    anchors.fill: parent
    Node.touch: Node.Solid

    // The sun goes down behind the newcomer.
    Dusk {
        withPeople: false
        withBanner: false
        width: 2 * root.width
        height: root.height
        x: root.width - 294 - (root.width - 1920) / 5 - width / 2
        y: 260
        transformOrigin: Item.Bottom
        scale: 1.5 * root.width / 1920
    }
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Qt.alpha(Colours.abyss, 0.82) }
            GradientStop { position: 0.55; color: Qt.alpha(Colours.abyss, 0.56) }
            GradientStop { position: 0.85; color: Qt.alpha(Colours.abyss, 0.06) }
        }
    }
    Item { objectName: "InfoNode"; anchors { fill: parent; topMargin: Space.topBar } }
    Item { objectName: "Center"; anchors.centerIn: parent }
    CardZoom { objectName: "DetailPanel" }
}
