// HeronHall.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A hall of books that stands in a lake. A heron fishes before its gate.
Field {
    middle: "#5a4a62"
    low: "#cc8e68"
    sun: Qt.point(976, 590)
    sunSize: 130

    Layer { name: "ford far"; at: Qt.point(0, 400); away: 0.7 }
    Water { name: "ford water"; y: 650; height: 150; sunAt: 976 }
    Layer { name: "standing heron"; at: Qt.point(1034, 604); away: 0.4 }
    Layer { name: "hall wall"; at: Qt.point(0, 186); away: 0.1 }
    Layer { name: "hall shelves"; at: Qt.point(0, 376); away: 0.1 }
    Hanging { name: "hall lamp"; at: Qt.point(800, 190); away: 0.05; lean: 1.2 }
    Hanging { name: "hall lamp"; at: Qt.point(1200, 190); away: 0.05; lean: 1.2; time: 4100 }
    Layer { name: "hall ground"; at: Qt.point(0, 766) }
    Glade {}
    Fireflies { x: 500; y: 420; width: 1040; height: 380; tint: "#80ffd8a0"; otherTint: "#60ffb880"; rate: 6 }
}
