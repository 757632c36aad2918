import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The camp after sunset: everybody has set up round the fire, and whoever visits it today stands in its light. Each
/// visitor is called by trade; "visit1" and "visit2" are for guests of a story, whose movements are played there.
Field {
    id: root
    high: "#141b30"
    middle: "#3c3552"
    low: "#b8755a"
    sun: Qt.point(1020, 760)
    sunSize: 0
    glow: "#a0ff9a60"

    /// The visitor whom the player has walked up to, or none. Then nobody else is in sight, and the camp is seen from near.
    property Item near
    /// What is looked at, how much larger, and where on the screen that is, from its middle, in units of the world.
    property point spot: near ? near.at : Qt.point(1020, 760)
    property real closeness: near ? 2.1 : 1
    property point stand: near ? Qt.point(-330, 425) : Qt.point(0, 0)
    /// The visitors have gone, but their stalls are lit: where the player looks after his own people.
    property bool deserted: false
    readonly property var visitors: [doctor, mercenary, clerk, trader, tutor]

    transformOrigin: Item.TopLeft
    scale: closeness
    x: stand.x - spot.x * closeness
    y: stand.y - spot.y * closeness
    Behavior on scale { NumberAnimation { duration: Motion.slow; easing.type: Easing.InOutCubic } }
    Behavior on x { NumberAnimation { duration: Motion.slow; easing.type: Easing.InOutCubic } }
    Behavior on y { NumberAnimation { duration: Motion.slow; easing.type: Easing.InOutCubic } }

    /// Something that stands on the ground at that point.
    component Thing: Picture {
        property string name
        property point at
        property real size: 1
        property real middle: implicitWidth / 2
        sprite: `Camp.spriteatlas[${name}]`
        width: implicitWidth * size
        height: implicitHeight * size
        x: at.x - middle * size
        y: at.y - height + 12 * size
    }
    /// Where a visitor has set up. Without him it is closed and dark.
    component Stall: Thing {
        property Item owner
        readonly property bool open: root.deserted || owner.visible
        tint: open ? "white" : "#70586a"
        Lamp { z: -1; visible: parent.open; at: Qt.point(parent.width / 2, parent.height * 0.6); reach: 330; tint: "#60ffa04a"; flicker: 900 + parent.width }
    }
    component Visitor: Thing {
        name: objectName
        middle: 180
        opacity: root.deserted || root.near && root.near !== this ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: Motion.calm } }
        SoftLight { z: -1; x: 20; y: parent.height - 52; width: parent.width - 30; height: 56; tint: Colours.shadow }
    }

    // Seen from near, the camp needs more land at its right than fits the screen: the same again, mirrored.
    Rectangle {
        x: 2040
        width: 900
        height: 804
        gradient: Gradient {
            GradientStop { position: 0; color: root.high }
            GradientStop { position: 0.5; color: root.middle }
            GradientStop { position: 0.86; color: root.low }
        }
    }
    component Land: Layer {
        id: land
        field: root
        Picture { x: 2040; sprite: land.sprite; mirrored: true }
    }

    Picture { sprite: "Camp.spriteatlas[stars]"; y: 200 }
    Land { name: "forest far"; at: Qt.point(0, 400); away: 0.7 }
    Mist { home: 360; y: 600; width: 1300; height: 170; tint: "#70ffb080" }
    Land { sprite: "Camp.spriteatlas[wood]"; at: Qt.point(0, 236); away: 0.45 }
    Mist { home: 500; y: 640; width: 1100; height: 120; tint: "#50ffc890"; time: 52000 }
    Rectangle { y: 1400; width: 2940; height: 120; color: Colours.abyss }     // high screens show what is below the ground
    Land { name: "forest ground"; at: Qt.point(0, 690) }

    Stall { name: "doctor's tent"; owner: doctor; at: Qt.point(330, 806) }
    Stall { name: "tavern awning"; owner: mercenary; at: Qt.point(736, 776) }
    Thing { name: "standard"; at: Qt.point(1020, 800) }
    Stall { name: "trader's wagon"; owner: trader; at: Qt.point(1350, 784) }
    Rectangle { x: 1752; y: 398; width: 9; height: 404; color: "#2a1a20" }
    Stall { name: "drill yard"; owner: tutor; at: Qt.point(1770, 806) }
    Stall { name: "archery target"; owner: tutor; at: Qt.point(2180, 800) }
    Thing { name: "lamp string"; at: Qt.point(633, 582); size: 0.97 }
    Thing { name: "lamp string"; at: Qt.point(1388, 572); size: 0.92 }

    SoftLight { x: 120; y: 800; width: 1800; height: 620; tint: "#c0e8803c"; heart: 0.2 }
    Visitor { id: clerk; objectName: "Clerk"; at: Qt.point(1020, 870) }
    Visitor { id: mercenary; objectName: "Mercenary"; at: Qt.point(690, 905) }
    Visitor { id: trader; objectName: "Trader"; at: Qt.point(1360, 905) }
    Visitor { id: doctor; objectName: "Doctor"; at: Qt.point(390, 965) }
    Visitor { id: tutor; objectName: "Tutor"; at: Qt.point(1680, 965) }

    Lamp { at: Qt.point(1020, 1080); reach: 420; tint: "#b0ff9a4a"; flicker: 700 }
    Thing {
        name: "flames"
        at: Qt.point(1020, 1176)
        size: 0.86
        transform: Scale {
            origin { x: 112; y: 240 }
            SequentialAnimation on yScale {
                loops: Animation.Infinite
                NumberAnimation { to: 1.06; duration: 260; easing.type: Easing.InOutSine }
                NumberAnimation { to: 0.95; duration: 340; easing.type: Easing.InOutSine }
                NumberAnimation { to: 1.02; duration: 200; easing.type: Easing.InOutSine }
            }
        }
    }
    Thing { name: "hearth"; at: Qt.point(1020, 1212) }
    Particles {
        x: 940
        y: 1080
        width: 160
        height: 40
        sprite: "Effect.spriteatlas[spark]"
        rate: 16
        seconds: -1
        lives: 2.6
        speed: 110
        direction: 90
        spread: 34
        from: 0.5
        to: 0.1
        vary: 0.5
        tint: "#ffc060"
        otherTint: "#ff8a3a"
        glowing: true
    }
    // Those who travel with the banner rest in front.
    Thing { name: "resting hound"; at: Qt.point(330, 1290); size: 0.8 }
    Thing { name: "resting mage"; at: Qt.point(640, 1330) }
    Lamp { at: Qt.point(553, 1024); reach: 130; tint: "#a0ffc870" }
    Thing { name: "resting leader"; at: Qt.point(1400, 1340) }
    Thing { name: "fire wood"; at: Qt.point(1790, 1230) }
    Item {
        opacity: root.closeness > 1 ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: Motion.calm } }
        Picture { sprite: "Camp.spriteatlas[near pine]"; x: -180; y: 230 }
        Picture { sprite: "Camp.spriteatlas[near pine]"; x: 1800; y: 230; mirrored: true }
    }

    // Guests come as far as the light reaches.
    component Guest: Picture {
        y: 806
        width: 230
        height: 230
        opacity: root.deserted || root.near ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: Motion.calm } }
        ClipPlayer {}
    }
    Guest { objectName: "visit1"; x: 72 }
    Guest { objectName: "visit2"; x: 1738 }
}
