import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The evening round the camp, with nobody in sight: behind the screens of its visitors, on screens of any shape.
Item {
    id: root

    /// 1 is the camp's own light; less is later in the night.
    property real light: 1

    clip: true
    Item {
        x: root.width / 2
        y: root.height / 2
        scale: Math.max(1, root.width / 1960, root.height / 1200)
        Field {
            high: "#182036"
            middle: "#4c4160"
            low: "#b07a62"
            sun: Qt.point(1020, 700)
            sunSize: 0
            glow: "#90ffb070"
            Layer { name: "forest far"; at: Qt.point(0, 430); away: 0.7 }
            Layer { sprite: "Camp.spriteatlas[wood]"; at: Qt.point(0, 250); away: 0.45 }
            Mist { home: 500; y: 660; width: 1100; height: 110; tint: "#40ffc890" }
            Layer { name: "forest ground"; at: Qt.point(0, 704) }
        }
    }
    Rectangle { anchors.fill: parent; color: Colours.abyss; opacity: 1 - root.light }
}
