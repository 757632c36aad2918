import QtQuick
import Oathvane.Look

/// The way from the camp to the chosen place, as one would draw it on the chart: dots that walk.
Item {
    id: root

    property Item camp
    property Item chosen
    readonly property point begin: camp ? Qt.point(camp.x + camp.width / 2, camp.y + camp.height / 2) : Qt.point(0, 0)
    readonly property point end: chosen ? Qt.point(chosen.x + chosen.width / 2, chosen.y + chosen.height / 2) : begin
    readonly property point from: border(begin, end, 290)
    readonly property point to: border(end, begin, 250)
    property real step: 0
    readonly property real length: Math.hypot(to.x - from.x, to.y - from.y)
    readonly property int dots: visible ? Math.max(2, length / 38) : 0
    /// The arc leans away from the straight way.
    readonly property point bend: Qt.point((from.x + to.x) / 2 + (to.y - from.y) * 0.14, (from.y + to.y) / 2 - (to.x - from.x) * 0.14)

    /// Where the way leaves a place: round its house, its figure and its name, and over its pin.
    function border(place, other, tall) {
        const way = Math.hypot(other.x - place.x, other.y - place.y) || 1
        const across = (other.x - place.x) / way
        const down = (other.y - place.y) / way
        const reach = 1 / Math.hypot(across / 150, down / (down < 0 ? tall : 96))
        return Qt.point(place.x + across * reach, place.y + down * reach)
    }

    Repeater {
        model: root.dots
        Rectangle {
            required property int index
            readonly property real t: (index + root.step) / root.dots
            readonly property real size: 11 + 6 * t
            x: (1 - t) * (1 - t) * root.from.x + 2 * t * (1 - t) * root.bend.x + t * t * root.to.x - size / 2
            y: (1 - t) * (1 - t) * root.from.y + 2 * t * (1 - t) * root.bend.y + t * t * root.to.y - size / 2
            width: size
            height: size
            radius: size / 2
            opacity: Math.min(1, 6 * t, 8 * (1 - t))
            color: Colours.goldBright
            border { width: 2; color: Colours.emberDark }
        }
    }
    NumberAnimation on step { running: root.visible; from: 0; to: 1; duration: 900; loops: Animation.Infinite }
}
