// Ford.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A river that can be crossed here, at sunset.
Field {
    id: root
    middle: "#6a5064"
    low: "#e0a070"
    sun: Qt.point(1020, 600)

    Layer { name: "ford far"; at: Qt.point(0, 430); away: 0.75 }
    Flight { y: 400 }
    Layer { name: "ford bank"; at: Qt.point(0, 490); away: 0.5 }
    Water { name: "ford water"; y: 686 }
    Layer { name: "ford stones"; at: Qt.point(0, 690); away: 0.1 }
    Swaying { name: "ford reeds"; at: Qt.point(-60, 400); away: 0.05 }
    Swaying { name: "ford reeds"; at: Qt.point(1690, 396); away: 0.05; mirrored: true; time: 3900 }
    Layer { name: "ford ground"; at: Qt.point(0, 766) }
    Glade { y: 730 }
    Fireflies { x: 200; y: 620; width: 1640; height: 260; rate: 3 }
}
