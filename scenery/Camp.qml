import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The camp at dusk: tents round a fire, and whoever visits it today. Each visitor is called by trade; "visit1" and
/// "visit2" are for guests of a story, whose movements are played there.
Field {
    id: root
    high: "#182036"
    middle: "#4c4160"
    low: "#b07a62"
    sun: Qt.point(1020, 700)
    sunSize: 0
    glow: "#90ffb070"

    /// Feet on the ground at that point; a lantern's light behind it.
    component Visitor: Picture {
        id: visitor
        property point at
        property real stature: 1
        width: 320 * stature
        height: 350 * stature
        x: at.x - 148 * stature
        y: at.y - 330 * stature
        sprite: `Camp.spriteatlas[${objectName}]`
        SoftLight {
            z: -1
            anchors.horizontalCenter: parent.horizontalCenter
            y: parent.height * 0.88
            width: parent.width
            height: 44
            tint: Colours.shadow
        }
        Lamp { z: -2; at: Qt.point(visitor.width / 2, visitor.height * 0.5); reach: 190; tint: "#80ffb45c" }
    }
    component Tent: Picture {
        property string name
        property point at
        property real size: 300
        width: size
        height: size
        x: at.x - size / 2
        y: at.y - size * 0.93
        sprite: `Camp.spriteatlas[${name}]`
    }

    Layer { name: "forest far"; at: Qt.point(0, 430); away: 0.7 }
    Layer { name: "forest middle"; at: Qt.point(0, 270); away: 0.45 }
    Mist { home: 500; y: 660; width: 1100; height: 110; tint: "#40ffc890" }
    Layer { name: "forest ground"; at: Qt.point(0, 704) }
    Tent { name: "tent"; at: Qt.point(230, 780); size: 340 }
    Tent { name: "pavilion"; at: Qt.point(640, 756); size: 300 }
    Tent { name: "wagon"; at: Qt.point(1420, 772); size: 330 }
    Tent { name: "target"; at: Qt.point(1800, 768); size: 190 }

    Visitor { objectName: "Doctor"; at: Qt.point(330, 990) }
    Visitor { objectName: "Mercenary"; at: Qt.point(660, 930) }
    Visitor { objectName: "Trader"; at: Qt.point(1380, 930) }
    Visitor { objectName: "Tutor"; at: Qt.point(1710, 990) }
    Visitor { objectName: "Clerk"; at: Qt.point(1020, 880); stature: 0.94 }
    Lamp { at: Qt.point(1020, 1060); reach: 640; tint: "#70ff9a4a"; flicker: 700 }
    Tent { name: "kettle"; at: Qt.point(1020, 1130); size: 260 }
    Particles {
        x: 960
        y: 1040
        width: 120
        height: 16
        sprite: "Effect.spriteatlas[flame]"
        rate: 14
        seconds: -1
        lives: 0.9
        speed: 70
        direction: 90
        spread: 20
        from: 0.5
        to: 0.08
        vary: 0.35
        tint: "#a0ff8a3a"
        otherTint: "#90ff5a2a"
        glowing: true
    }
    Picture { objectName: "visit1"; x: 420; y: 850; width: 280; height: 280; ClipPlayer {} }
    Picture { objectName: "visit2"; x: 1340; y: 850; width: 280; height: 280; ClipPlayer {} }
}
