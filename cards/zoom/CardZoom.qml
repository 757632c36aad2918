import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One card before everything else, with its keywords beside it and, if the screen wants one, a button below it:
/// `CardZoom { objectName: "DetailPanel" }` over the whole screen. What stands inside it lies behind the card: lights, sparks.
Rectangle {
    id: root
    default property alias behind: behind.data
    property bool hasButton: true       ///< the card leaves room for it

    anchors.fill: parent
    color: "transparent"
    Node.active: false

    // When the card goes at once, what lay behind it still comes back out of the dark by and by.
    property real darkBefore: 0
    onColorChanged: {
        if (darkBefore - color.a > 0.3) {
            dusk.opacity = darkBefore
            lifting.restart()
        }
        darkBefore = color.a
    }
    data: [
        Rectangle {
            id: dusk
            parent: root.parent
            anchors.fill: parent
            color: "black"
            opacity: 0
            visible: opacity > 0
            NumberAnimation { id: lifting; target: dusk; property: "opacity"; to: 0; duration: Motion.calm }
        },
        ShowDetail { showCard: card; center: center; publicButton: button },
        Button {},
        BackKey {},
        Item { id: behind; anchors.fill: parent },
        Item { id: center; objectName: "Center"; x: root.width / 2 - 160; y: root.height / 2 - (root.hasButton ? 52 : 12) },
        NewCard { id: card; Node.touch: Node.Through },
        CardButton { id: button; objectName: "PublicButton"; anchors.horizontalCenter: center.horizontalCenter; y: center.y + 376 }
    ]
}
