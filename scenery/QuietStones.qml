// QuietStones.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A ring of standing stones in the mist. Their carvings glow when nobody speaks.
Field {
    id: root
    high: "#222338"
    middle: "#5e5064"
    low: "#c89880"
    sunlight: "#f6dcc0"
    glow: "#b8f0bc98"
    sun: Qt.point(1040, 600)
    sunSize: 130

    component Carving: Layer {
        id: carving
        property int time: 5200
        name: "spiral"
        field: root
        away: 0.1
        tint: "#ffb870"
        SequentialAnimation on opacity {
            loops: Animation.Infinite
            NumberAnimation { from: 0.1; to: 0.55; duration: carving.time; easing.type: Easing.InOutSine }
            NumberAnimation { from: 0.55; to: 0.1; duration: carving.time; easing.type: Easing.InOutSine }
        }
    }

    Layer { name: "stones hills"; at: Qt.point(0, 470); away: 0.75 }
    Mist { home: 200; y: 610; width: 1200; height: 130; tint: "#70f0d4c4" }
    Layer { name: "stones far"; at: Qt.point(0, 536); away: 0.5 }
    Mist { home: 900; y: 660; width: 1100; height: 120; tint: "#70f0d4c4"; reach: -260; time: 46000 }
    Layer { name: "stone gate"; at: Qt.point(870, 462); away: 0.3 }
    Layer { name: "stones near"; at: Qt.point(0, 354); away: 0.1 }
    Carving { at: Qt.point(262, 454) }
    Carving { at: Qt.point(1716, 454); mirrored: true; time: 6100 }
    Mist { home: 60; y: 670; width: 1400; height: 170; tint: "#b0d8c0b8"; reach: 300; time: 52000 }
    Mist { home: 1000; y: 680; width: 1300; height: 160; tint: "#a0d8c0b8"; reach: -240 }
    Layer { name: "forest ground"; at: Qt.point(0, 764); tint: "#e8eeff" }
    Glade { tint: "#70e8b080" }
}
