import QtQuick
import QtQuick.Shapes
import Oathvane.Canvas
import Oathvane.Look

/// A lesson of the first days: all is dark but the one thing to press, and the clerk says why.
Item {
    id: root

    /// What the hole leaves free; see `LessonHole`. Without it the words stand in the middle.
    property alias at: target.of
    property alias said: words.text
    /// His words have a button below them. Otherwise the thing itself is to be pressed.
    property bool goesOn: false
    /// Beside it, another one ends all lessons.
    property bool mayEnd: false
    /// A way can be shown only when the finger can begin it.
    readonly property bool found: target.found && (!start.of.length || start.found)
    /// Until its thing is there nothing is seen of a lesson, and everything can be used. One with a button doesn't wait for long.
    readonly property bool shown: !target.of.length || root.found || goesOn && veiled && !waits && target.lost
    /// The clerk stands in the picture himself: he doesn't look over his note as well.
    property bool isThere: false
    /// What is to be dragged, and where to: the arrow shows the way.
    property alias from: start.of
    property alias to: end.of
    /// Nothing is said while another screen lies over its thing, nor while what was chosen there can be seen to happen.
    property bool waits: false
    readonly property bool watches: waits && closing === 0
    /// Without a veil everything can be used meanwhile.
    property bool veiled: true

    anchors.fill: parent

    // The veil closes round the hole, and follows it.
    property real closing: 0
    SequentialAnimation on closing {
        running: root.visible && root.found
        PauseAnimation { duration: root.waits ? 2000 : 0 }
        NumberAnimation { to: 1; duration: 400; easing.type: Easing.InOutQuad }
    }
    readonly property rect hole: !root.found ? Qt.rect(0, 0, 0, 0)
        : Qt.rect(spot.x * closing, spot.y * closing, root.width + (spot.width - root.width) * closing, root.height + (spot.height - root.height) * closing)

    Item {
        id: spot
        objectName: "Hole"
        LessonHole { id: target; pressed: !root.goesOn && !start.of.length; uncovered: root.waits; below: root.at.some(thing => thing.startsWith("StatusUI/")) ? 0 : Space.topBar }
    }
    Item { id: taken; objectName: "From"; LessonHole { id: start; pressed: true } }
    Item { id: aim; objectName: "To"; LessonHole { id: end } }

    Item {
        objectName: "HollowMask"
        Node.active: root.veiled && root.shown
        anchors.fill: parent
        HollowMask { hollowRange: root.goesOn ? null : spot }
        Shape {
            visible: !root.watches
            anchors.fill: parent
            ShapePath {
                strokeWidth: -1
                fillColor: Qt.alpha(Colours.abyss, 0.74)
                fillRule: ShapePath.OddEvenFill
                PathSvg {
                    readonly property rect r: root.hole
                    readonly property real c: Math.min(40, r.width / 2, r.height / 2)
                    path: `M 0 0 H ${root.width} V ${root.height} H 0 Z` + (r.width > 0 ? ` M ${r.x + c} ${r.y} h ${r.width - 2 * c} a ${c} ${c} 0 0 1 ${c} ${c} v ${r.height - 2 * c} a ${c} ${c} 0 0 1 ${-c} ${c} h ${2 * c - r.width} a ${c} ${c} 0 0 1 ${-c} ${-c} v ${2 * c - r.height} a ${c} ${c} 0 0 1 ${c} ${-c} Z` : "")
                }
            }
        }
    }
    // A rim of lantern light, which breathes outwards.
    Item {
        visible: root.found && !root.watches
        x: root.hole.x
        y: root.hole.y
        width: root.hole.width
        height: root.hole.height
        Repeater {
            model: 22
            Rectangle {
                required property int index
                anchors { fill: parent; margins: -4 - 2 * index }
                radius: 44 + 2 * index
                color: "transparent"
                border { width: index ? 3 : 6; color: Qt.alpha(index ? Colours.flame : Colours.goldBright, index ? 0.5 * Math.pow(0.86, index) : 1) }
            }
        }
        SequentialAnimation on scale {
            loops: Animation.Infinite
            running: root.visible
            NumberAnimation { to: 1.03; duration: 600; easing.type: Easing.InOutSine }
            NumberAnimation { to: 1; duration: 600; easing.type: Easing.InOutSine }
        }
    }

    // The note stands on the side with more room. The clerk looks over it, at what he talks about.
    Item {
        id: note

        readonly property real roomLeft: spot.x
        readonly property real roomRight: root.width - spot.x - spot.width
        readonly property bool beside: root.found && Math.max(roomLeft, roomRight) > 640
        readonly property bool atLeft: beside ? roomLeft > roomRight : true
        readonly property bool above: root.found && !beside && spot.y + spot.height / 2 > root.height / 2

        width: beside ? Math.min(860, Math.max(roomLeft, roomRight) - 190) : Math.min(860, root.width - 2 * Space.margin)
        height: words.height + (root.goesOn ? 190 : 96)
        x: !beside ? (root.width - width) / 2 : atLeft ? spot.x - 130 - width : spot.x + spot.width + 130
        y: {
            const said = root.at.some(thing => thing.startsWith("NewCampUI/root/")) ? 208 + Space.group : 0  // of a visitor
            const highest = 394, lowest = root.height - height - Space.margin - said
            const wanted = !root.found ? root.height / 2 - height / 2 + 180 : beside ? spot.y + spot.height / 2 - height / 2 + 90
                         : above ? spot.y - height - 120 : spot.y + spot.height + 420
            return Math.max(Math.min(highest, lowest), Math.min(lowest, wanted))
        }
        Node.active: root.shown && !root.watches
        opacity: 0
        NumberAnimation on opacity { to: 1; duration: Motion.calm; running: root.visible && root.shown && !root.watches }

        SoftLight { visible: clerk.visible; x: clerk.x - 120; y: clerk.y - 90; width: 620; height: 620; tint: Colours.lampFaint; heart: 0.1 }
        Picture {
            id: clerk
            visible: !root.isThere
            x: note.atLeft ? 30 : parent.width - width - 30
            y: 60 - height
            width: 352
            height: 440
            mirrored: !note.atLeft
            sprite: root.goesOn ? "Speaker.spriteatlas[Clerk_calm]" : "Speaker.spriteatlas[Clerk_worried]"
        }
        Plate {
            anchors.fill: parent
            radius: 24
            border { width: 3; color: Colours.goldBright }
            Parchment {
                anchors { fill: parent; margins: 10 }
                radius: 16
                Label {
                    id: words
                    objectName: "Words"
                    x: 34
                    y: root.goesOn ? 30 : (parent.height - height) / 2
                    width: parent.width - 68
                    wrapMode: Text.Wrap
                    font: Type.title
                    lineHeight: 1.1
                    color: Colours.ink
                }
            }
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 26 }
            spacing: 24
            GoldButton {
                objectName: "End"
                Node.active: root.mayEnd
                width: 300
                height: 88
                text: qsTr("Skip the lessons")
                MMEventMono { message: "Hide" }
                MMEventMono { message: "Close" }
            }
            EmberButton {
                objectName: "GoOn"
                Node.active: root.goesOn
                width: 300
                height: 88
                text: qsTr("Go on")
                MMEventMono { message: root.veiled ? "Next" : "Hide" }
            }
        }
    }
    // An arrow, as for aiming a card, taps at what to press, or goes the way of the finger.
    component Arrow: Shape {
        width: 88
        height: 88
        layer.enabled: true
        layer.smooth: true
        layer.textureSize: Qt.size(176, 176)
        ShapePath {
            strokeColor: Colours.goldBright
            strokeWidth: 4
            joinStyle: ShapePath.RoundJoin
            fillGradient: LinearGradient {
                y2: 88
                GradientStop { position: 0; color: Colours.flame }
                GradientStop { position: 1; color: Colours.ember }
            }
            PathSvg { path: "M 6 6 L 82 44 L 6 82 L 24 44 Z" }
        }
    }
    Item {
        visible: root.found && !root.goesOn && !way.visible
        readonly property real turn: note.beside ? (note.atLeft ? 0 : 180) : note.above ? 90 : -90
        x: spot.x + spot.width / 2 - Math.cos(turn * Math.PI / 180) * (spot.width / 2 + 60)
        y: spot.y + spot.height / 2 - Math.sin(turn * Math.PI / 180) * (spot.height / 2 + 60)
        rotation: turn
        Arrow {
            x: -44
            y: -44
            SequentialAnimation on x {
                loops: Animation.Infinite
                running: root.visible
                NumberAnimation { from: -58; to: -44; duration: 420; easing.type: Easing.InQuad }
                NumberAnimation { from: -44; to: -58; duration: 680; easing.type: Easing.OutQuad }
            }
        }
    }
    Item {
        id: way
        visible: start.found && end.found
        x: taken.x + taken.width / 2
        y: taken.y + taken.height / 2
        readonly property real dx: aim.x + aim.width / 2 - x
        readonly property real dy: aim.y + aim.height / 2 - y
        property real gone: 0
        rotation: Math.atan2(dy, dx) * 180 / Math.PI
        Repeater {
            model: 9
            Rectangle {
                required property int index
                readonly property real place: (index + 0.5) / 10
                x: place * Math.hypot(way.dx, way.dy) - 9
                y: -9
                width: 18
                height: 18
                radius: 9
                color: Colours.goldBright
                opacity: tip.opacity * Math.max(0, Math.min(1, (way.gone - place) * 12))
            }
        }
        Arrow { id: tip; x: way.gone * Math.hypot(way.dx, way.dy) - 44; y: -44 }
        SequentialAnimation {
            loops: Animation.Infinite
            running: root.visible && way.visible
            PropertyAction { target: way; property: "gone"; value: 0 }
            NumberAnimation { target: tip; property: "opacity"; from: 0; to: 1; duration: 250 }
            NumberAnimation { target: way; property: "gone"; to: 1; duration: 1000; easing.type: Easing.InOutCubic }
            PauseAnimation { duration: 350 }
            NumberAnimation { target: tip; property: "opacity"; to: 0; duration: 300 }
        }
    }
}
