// StoreUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// The trader's stall: what is for sale hangs from the awning, he stands between what is still closed.
Item {
    id: root
    objectName: "StoreUI"
    anchors.fill: parent
    Node.touch: Node.Solid

    Evening { anchors.fill: parent; light: 0.86 }
    Stall { anchors.fill: parent }

    Item {
        id: content
        objectName: "Content"
        readonly property real free: root.height - 1080
        anchors.horizontalCenter: parent.horizontalCenter
        y: Space.topBar
        width: 1920
        height: root.height - y

        /// The middle of a place, from 0: five hang under the awning, four stand on the counter.
        function middleOf(place) {
            const step = 318
            return place < 5 ? Qt.point(960 + (place - 2) * step, 264 + free * 0.55 + [-4, 6, 10, 6, -4][place])
                             : Qt.point(960 + [-2, -1, 1, 2][place - 5] * step, height - 288 - free * 0.1)
        }

        /// Somebody takes a card down, or hangs it up again.
        function sway(place) { pegs.itemAt(place)?.swinging.restart() }

        // A peg on the line for each that hangs: it stays when its card is taken down.
        Repeater {
            id: pegs
            model: 5
            Item {
                id: peg
                required property int index
                readonly property point middle: content.middleOf(index)
                readonly property NumberAnimation swinging: NumberAnimation {
                    target: peg
                    property: "rotation"
                    from: peg.index % 2 ? 16 : -16
                    to: 0
                    duration: 600
                    easing.type: Easing.OutElastic
                }
                x: middle.x
                y: middle.y - 196
                Rectangle { x: -1.5; y: 4 - height; width: 3; height: 64 + content.free * 0.55; color: Colours.wood }
                Rectangle {
                    z: 2
                    x: -8
                    width: 16
                    height: 30
                    radius: 5
                    rotation: parent.index % 2 ? 4 : -5
                    antialiasing: true
                    color: "#b98b58"
                    border { width: 2; color: "#4a2c26" }
                }
            }
        }
        component Places: Item {
            id: group
            property int first
            property int count
            anchors.fill: parent
            Repeater {
                model: group.count
                Item {
                    required property int index
                    readonly property point middle: content.middleOf(group.first + index - 1)
                    objectName: String(group.first + index)
                    x: middle.x
                    y: middle.y
                }
            }
        }
        Places { objectName: "UpGroup"; first: 1; count: 5 }
        Places { objectName: "DownGroup"; first: 6; count: 4 }
    }

    Item {
        objectName: "Control"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
        width: refresh.width
        height: refresh.height
        GoldButton {
            id: refresh
            objectName: "RefreshBtn"
            property bool affordable: true
            width: goods.width + 84
            Fee { id: goods; text: qsTr("New goods"); label.objectName: "Value"; sumColor: refresh.affordable ? Colours.textLight : Colours.lacking }
        }
    }

    // A card that was taken down, before everything else
    Rectangle {
        objectName: "BackChoose"
        Node.active: false
        anchors.fill: parent
        color: Colours.curtain
        Button {}
        BackKey {}
        SoftLight { anchors.centerIn: parent; width: 1500; height: 1300; tint: Qt.alpha(Colours.lamp, 0.44); heart: 0 }
        Sparks { objectName: "StoreParticle"; Node.active: false; rate: 40; reach: 0.6 }
        Item {
            objectName: "Decorate"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: (parent.height - 1080) / 2 + 20 }
            width: buy.width
            height: buy.height
            EmberButton {
                id: buy
                objectName: "Button"
                width: 480
                height: 108
                Fee { text: qsTr("Buy"); font: Type.strongTitle; label.objectName: "Text" }
            }
        }
    }
}
