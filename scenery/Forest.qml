// Forest.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A clearing in the wood. Also stands in for scenery that can't be loaded.
Field {
    middle: "#57465a"
    low: "#c98a60"

    Layer { name: "forest far"; at: Qt.point(0, 470); away: 0.7 }
    Mist { home: 300; y: 690; width: 900; height: 110; tint: "#60ffc890" }
    Layer { name: "forest middle"; at: Qt.point(0, 300); away: 0.45 }
    Layer { name: "forest front"; at: Qt.point(0, 500); away: 0.4 }
    Mist { home: 700; y: 720; width: 1100; height: 90; tint: "#50ffc890"; time: 52000 }
    Layer { name: "forest stems"; away: 0.1 }
    Layer { name: "forest ground"; at: Qt.point(0, 744) }
    Glade {}
    Fireflies { x: 200; y: 600; width: 1640; height: 300 }
}
