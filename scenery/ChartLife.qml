import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What goes on in the borderland while one thinks: smoke over the roofs, carts on the roads, birds, and at dusk the lights
/// of two armies. Lies on the chart and in its units. All of it is small and slow, so that the pins stay what one sees first.
Item {
    id: root

    /// The chart's own curve through the stops of a road.
    function road(stops) {
        const line = []
        for (let i = 0; i + 1 < stops.length; ++i) {
            const [a, b, c, d] = [stops[Math.max(0, i - 1)], stops[i], stops[i + 1], stops[Math.min(stops.length - 1, i + 2)]]
            const at = (k, t) => 0.5 * (2 * b[k] + (c[k] - a[k]) * t + (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * t * t + (3 * b[k] - a[k] - 3 * c[k] + d[k]) * t * t * t)
            for (let t = 0; t < 1; t += 0.125) line.push(Qt.point(at(0, t), at(1, t)))
        }
        return line
    }

    component Journey: PathInterpolator {
        property list<point> stops
        path: Path { PathPolyline { path: stops } }
    }
    component Smoke: Particles {
        width: 8
        height: 4
        sprite: "Effect.spriteatlas[puff]"
        rate: 1.5
        seconds: -1
        lives: 7
        speed: 20
        direction: 74
        spread: 14
        from: 0.1
        to: 0.62
        vary: 0.3
        tint: "#58e8d6c8"
        otherTint: "#48c8b4b0"
    }
    component Cart: Item {
        id: cart
        property list<point> stops
        property real from
        property int time: 90000
        property real clock
        Journey { id: way; stops: cart.stops; progress: 0.5 - 0.5 * Math.cos((cart.from + cart.clock) * 2 * Math.PI) }
        x: way.x
        y: way.y
        SoftLight { x: -56; y: -68; width: 112; height: 104; tint: "#d0ffc070"; heart: 0.3 }
        Picture { x: -25; y: -41; width: 50; height: 50; sprite: "Place.spriteatlas[old-wagon]"; mirrored: Math.sin((cart.from + cart.clock) * 2 * Math.PI) > 0 }
        NumberAnimation on clock { from: 0; to: 1; duration: cart.time; loops: Animation.Infinite }
    }
    /// Soldiers with lanterns, one behind the other.
    component Column: Item {
        id: column
        property list<point> stops
        property color light
        property int men: 12
        property int time: 160000
        property real clock
        Repeater {
            model: column.men
            Item {
                required property int index
                Journey { id: step; stops: column.stops; progress: (column.clock + 0.7 - index * 0.028 + 1) % 1 }
                x: step.x
                y: step.y
                SoftLight { x: -20; y: -24; width: 40; height: 40; tint: column.light; heart: 0.8 }
                Rectangle { x: -3; y: -7; width: 6; height: 6; radius: 3; color: "white" }
            }
        }
        NumberAnimation on clock { from: 0; to: 1; duration: column.time; loops: Animation.Infinite }
    }
    component Flock: Picture { width: 150; height: 75; sprite: "Dusk.spriteatlas[birds]"; saturation: 0 }
    component Birds: Item {
        id: flock
        property real from
        property int time: 60000
        Flock { x: 50; y: 96; brightness: 0; opacity: 0.3 }      // their shadow on the land
        Flock { brightness: 4 }
        NumberAnimation on x { from: flock.from; to: flock.from + 2700; duration: flock.time; loops: Animation.Infinite }
        SequentialAnimation on scale {
            loops: Animation.Infinite
            NumberAnimation { to: 0.93; duration: 900; easing.type: Easing.InOutSine }
            NumberAnimation { to: 1; duration: 900; easing.type: Easing.InOutSine }
        }
    }

    width: 2376
    height: 2376

    Mist { home: 560; y: 470; width: 900; height: 150; tint: "#50ffd8a8" }
    Mist { home: 1240; y: 430; width: 980; height: 160; tint: "#40f0c0b8"; reach: -200; time: 50000 }
    Mist { home: 840; y: 1180; width: 420; height: 120; tint: "#30d8d0e0"; time: 44000 }

    // Farms that have lit their lamps
    Repeater {
        model: [[690, 905], [1010, 800], [1120, 930], [1330, 850], [1482, 1000], [1690, 1000], [1700, 1205], [655, 1130], [640, 1380], [900, 1330], [1250, 1110], [1300, 1420], [1390, 1600],
                [1560, 1500], [880, 1520], [420, 1010], [240, 900], [430, 1600], [1960, 1180], [2150, 1000], [1900, 620], [1320, 640], [1040, 620]]
        Item {
            id: farm
            required property var modelData
            required property int index
            x: modelData[0]
            y: modelData[1]
            SoftLight {
                x: -22
                y: -22
                width: 44
                height: 44
                tint: "#d0ffc878"
                heart: 0.8
                SequentialAnimation on opacity {
                    loops: Animation.Infinite
                    NumberAnimation { to: 0.55; duration: 1400 + 170 * (farm.index % 7); easing.type: Easing.InOutSine }
                    NumberAnimation { to: 1; duration: 1100 + 130 * (farm.index % 5); easing.type: Easing.InOutSine }
                }
            }
            Rectangle { x: -4; y: -5; width: 4; height: 5; color: "#fff0c8" }
            Rectangle { x: 2; y: -4; width: 3; height: 4; color: "#ffd890" }
        }
    }

    Smoke { x: 782; y: 560 }
    Smoke { x: 1560; y: 1010 }
    Smoke { x: 1612; y: 1020; rate: 1 }
    Smoke { x: 880; y: 900 }
    Smoke { x: 1050; y: 1450 }
    Smoke { x: 2050; y: 500 }

    Column { light: "#e8a8d0ff"; stops: root.road([[360, 590], [330, 700], [280, 820], [300, 985], [420, 960], [560, 900], [680, 790]]) }
    Column { light: "#e8ff7048"; stops: root.road([[2080, 1105], [2060, 920], [2110, 760], [2030, 630], [1880, 680], [1720, 700]]) }
    Cart { from: 0.2; stops: root.road([[1180, 720], [1290, 780], [1440, 770], [1590, 725]]) }
    Cart { from: 0.2; time: 130000; stops: root.road([[1180, 720], [1230, 850], [1210, 1020], [1188, 1215]]) }
    Cart { from: 0.24; time: 120000; stops: root.road([[850, 1015], [800, 1130], [720, 1240], [740, 1375]]) }
    Cart { from: 0.7; time: 110000; stops: root.road([[1188, 1215], [1290, 1320], [1390, 1400], [1440, 1505]]) }

    Birds { from: 780; y: 830 }
    Birds { from: -900; y: 1330; time: 76000 }
}
