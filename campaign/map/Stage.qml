// Stage.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// A place with a building; its middle stands on the chart's own spot. Most days it is a dark roof and a name. When something
/// goes on there it has its light on, a board under its name, and a pin above it.
Picture {
    id: root
    objectName: "Stage"

    /// What the pin calls to: "quest", "elite", "boss", "event" or "camp".
    property string kind
    property bool chosen: false
    /// In seconds: pins come one after the other.
    property real delay: 0
    readonly property bool isQuest: ["quest", "elite", "boss"].includes(kind)
    readonly property bool ours: kind === "camp"
    readonly property color light: Colours.waiting[kind || "quest"]
    readonly property bool calls: pin.Node.active
    /// Under the status bar or past an edge: a bubble points to it instead.
    property bool away: false

    z: chosen ? 2 : 0
    width: 190
    height: 190
    // One presses the pin as well as the place.
    Item { Node.active: !root.away; x: 10; y: root.calls ? Math.max(-170, -root.y) : 0; width: 170; height: 190 - y; Button {} }

    Item {
        x: 95
        y: 95
        opacity: root.away ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: Motion.quick } }
        Lamp { at: Qt.point(0, -4); reach: root.chosen ? 300 : root.calls ? 230 : 84; tint: root.calls ? Qt.alpha(root.light, 0.78) : "#70ffb868"; flicker: 1700 }
        Picture {       // the sun is low behind the mountains
            width: house.width
            height: house.height
            x: house.x
            y: house.y
            sprite: house.sprite
            brightness: 0
            opacity: root.calls ? 0.36 : 0.22
            transform: Matrix4x4 {
                readonly property real foot: house.height * 0.9
                matrix: Qt.matrix4x4(1, -0.55, 0, 0.55 * foot, 0, -0.34, 0, 1.34 * foot, 0, 0, 1, 0, 0, 0, 0, 1)
            }
        }
        Loader {        // it burns
            active: root.kind === "boss"
            x: -40
            y: house.y + 60
            sourceComponent: Particles {
                width: 80
                height: 20
                sprite: "Effect.spriteatlas[puff]"
                rate: 4
                seconds: -1
                lives: 6
                speed: 58
                direction: 50
                spread: 24
                from: 0.4
                to: 1.7
                vary: 0.3
                tint: "#90201018"
                otherTint: "#80401c20"
            }
        }
        Picture {
            id: house
            objectName: "Image"
            x: -width / 2
            y: 46 - height
            width: 156
            height: 156
            opacity: root.calls ? 1 : 0.68
            scale: root.calls ? 1 : 0.88
            transformOrigin: Item.Bottom
            ClipPlayer {}
            Picture { objectName: "Shadow"; Node.active: false; anchors.fill: parent; tint: Qt.lighter(root.light, 1.3) }
            Picture { objectName: "Camp"; Node.active: false; x: parent.width - 46; y: 20; width: 42; height: 48 }
        }

        Item {
            visible: root.ours
            x: -94
            y: 36
            Banner { x: 8; y: 4; tall: 440; scale: 0.3; toLeft: true }
            Fire { x: -50; y: 8; size: 64; reach: 110 }
        }

        // Who is there, like a piece on a war table: the leader of the enemies, in the camp your own. At the right edge of the
        // screen it steps before the house.
        Item {
            visible: piece.Node.active
            readonly property real beside: house.width * (root.kind === "boss" ? 0.5 : 0.6) + 10
            x: beside - (!root.parent ? 0 : Math.min(84, Math.max(0, root.x + 95 + beside + 60 - root.parent.width)))
            y: 30
            scale: root.kind === "boss" ? 1.3 : 1.08
            SoftLight { x: -80; y: -120; width: 160; height: 170; tint: "#a0140e16"; heart: 0 }
            // A turned foot: its side, and the round top on which the figure stands
            Rectangle { x: -46; y: -12; width: 92; height: 28; radius: 14; color: root.ours ? "#7a5a2c" : Colours.harm; border { width: 2; color: Colours.plumDeep } }
            Rectangle {
                x: -46
                y: -48
                width: 92
                height: 92
                radius: 46
                antialiasing: true
                transform: Scale { origin.y: 46; yScale: 0.22 }
                color: root.ours ? Colours.friend : Colours.foe
                border { width: 5; color: root.ours ? Colours.friendLine : Colours.foeLine }
            }
            // Enemies look at what they have taken.
            Picture { id: piece; objectName: "Piece"; Node.active: false; x: -66; y: -126; width: 132; height: 132; mirrored: !root.ours }
        }
        // At an edge of the screen the name stays on it as long as its place does.
        Item {
            objectName: "Tag"
            readonly property real reach: name.width / 2 + 24
            readonly property point place: Qt.point(root.x + 95, root.y + 95)
            x: !root.parent ? 0 : Math.min(60, Math.max(0, reach - place.x)) - Math.min(60, Math.max(0, place.x + reach - root.parent.width))
            y: !root.parent ? 48 : Math.max(0, Math.min(48, root.parent.height - 56 - place.y))
            Item {
                objectName: "Board"
                Plate { visible: root.calls; anchors.centerIn: name; width: name.width + 36; height: 44; radius: 11; border.color: root.chosen ? Colours.goldBright : Colours.goldLine }
                Label {
                    id: name
                    objectName: "Text"
                    x: -width / 2
                    y: 6
                    font: root.calls ? Type.body : Type.small
                    color: root.calls ? Colours.textLight : "#e0cdaf"
                    style: root.calls ? Text.Normal : Text.Outline
                    styleColor: "#d0241822"
                }
            }
        }
        Item {
            objectName: "Type"
            // Close to the status bar it comes down over its roof, so that it is seen until a bubble takes over.
            y: !root.calls ? 0 : Math.max(house.y + house.height * 0.16, Math.min(30, (root.kind === "boss" ? 248 : root.chosen ? 210 : 140) - root.y))
            scale: root.chosen ? 1.42 : 1.28
            Behavior on scale { NumberAnimation { duration: Motion.quick; easing.type: Easing.OutBack } }
            SoftLight {     // quests call
                visible: root.isQuest
                x: -width / 2
                y: (root.kind === "boss" ? -82 : -58) - height / 2
                width: root.kind === "boss" ? 300 : 190
                height: width
                tint: Qt.alpha(root.light, 0.75)
                heart: 0
                SequentialAnimation on opacity {
                    loops: Animation.Infinite
                    NumberAnimation { from: 1; to: 0.6; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
                    NumberAnimation { from: 0.6; to: 1; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
                }
            }
            Pin {
                id: pin
                Node.active: false
                kind: root.kind
                delay: root.delay
                brightness: root.isQuest ? 1.25 : 1
                Picture { objectName: "Side"; Node.active: false; x: 78; y: 28; width: 42; height: 48 }     // the crown that sent them
                Item { objectName: "Text" }
            }
        }
    }
}
