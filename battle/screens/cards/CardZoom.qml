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
    data: [
        ShowDetail { showCard: card; center: center; publicButton: button },
        Button {},
        Item { id: behind; anchors.fill: parent },
        Item { id: center; objectName: "Center"; x: root.width / 2 - 160; y: root.height / 2 - (root.hasButton ? 52 : 12) },
        NewCard { id: card; Node.touch: Node.Through },
        CardButton { id: button; objectName: "PublicButton"; anchors.horizontalCenter: center.horizontalCenter; y: center.y + 376 }
    ]
}
