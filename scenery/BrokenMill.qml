// BrokenMill.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A windmill on its hill. Two sails are left, too few to turn: the wind only rocks them.
Field {
    middle: "#5c4766"
    low: "#dc9070"
    glow: "#d8ffa888"
    sun: Qt.point(985, 610)
    sunSize: 180

    Layer { name: "mill hills"; at: Qt.point(0, 440); away: 0.75 }
    Flight { y: 420 }
    Mist { home: 260; y: 640; width: 1100; height: 100; tint: "#60ffc0a0" }
    Layer { name: "mill"; at: Qt.point(980, 418); away: 0.5; width: 172; height: 258 }
    Layer { name: "mill hill"; at: Qt.point(0, 540); away: 0.5 }
    Swaying { name: "mill sails"; at: Qt.point(888, 312); away: 0.5; width: 360; height: 360; transformOrigin: Item.Center; lean: 5; time: 6400 }
    Layer { name: "mill fence"; at: Qt.point(0, 676); away: 0.1 }
    Layer { name: "forest ground"; at: Qt.point(0, 760); tint: "#f4f0ff" }
    Glade {}
}
