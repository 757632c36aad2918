// ReviveUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery
import "../cards"

/// The tent of the fallen, by candlelight. The clerk has their names in the book; whoever is chosen comes back.
Item {
    id: root

    /// How many lie here, and what it costs to bring one back.
    property int fallen: 0
    property string price
    property bool affordable: true
    /// How many have come back while the tent was open: the candles flare, and the latest rises into the light.
    property int returned: 0
    onReturnedChanged: returning.restart()
    property real flare: 0
    SequentialAnimation {
        id: returning
        ScriptAction { script: risen.Node.active = true }
        ParallelAnimation {
            NumberAnimation { target: rise; property: "y"; from: 0; to: -root.height * 0.7; duration: Motion.slow; easing.type: Easing.InQuad }
            NumberAnimation { target: risen; property: "opacity"; from: 1; to: 0; duration: Motion.slow; easing.type: Easing.InQuad }
            SequentialAnimation {
                NumberAnimation { target: root; property: "flare"; to: 1; duration: Motion.quick }
                NumberAnimation { target: root; property: "flare"; to: 0; duration: Motion.slow; easing.type: Easing.OutQuad }
            }
        }
        ScriptAction { script: risen.Node.active = false }
    }

    objectName: "ReviveUI"
    anchors.fill: parent
    Node.touch: Node.Solid

    Evening { anchors.fill: parent }
    Tent { id: tent; anchors.fill: parent; middle: list.x + list.width / 2; opening: 520 }
    SoftLight { x: tent.middle - 700; y: root.height - 1020; width: 1400; height: 1000; tint: "#70ffb878"; heart: 0.1 }

    SoftLight { x: -180; y: parent.height - 860; width: 900; height: 900; tint: "#70ff9a4a"; heart: 0.2 }
    Picture { x: -14; y: parent.height - 650; width: 558; height: 589; sprite: "Camp.spriteatlas[Clerk]" }
    Speech {
        x: Space.margin
        y: parent.height - 640 - height
        width: 464
        text: root.fallen ? qsTr("Whose name may I strike from this book?") : qsTr("No names in the book tonight.")
        offer: qsTr("To revive one")
        price: root.fallen ? root.price : ""
        affordable: root.affordable
    }

    // Made up for whoever needs them
    Repeater {
        model: 2
        Picture { required property int index; x: tent.middle + (index ? 60 : -60 - width); y: tent.ground - 110; width: 460; height: 170; mirrored: index === 0; sprite: "Camp.spriteatlas[cot]"; tint: "#c8a8a4" }
    }

    ScrollingCards {
        id: list
        objectName: "RoleList"
        cardScale: 1.2
        centred: true
        x: 560
        y: Math.max(Space.topBar, parent.height - 170 - 540)
        width: parent.width - x - Space.margin
        height: parent.height - y
    }
    // Before them burn the candles
    Repeater {
        model: [[-0.46, 60, 80], [-0.4, 92, 50], [-0.27, 40, 44], [-0.03, 70, 66], [0.03, 104, 40], [0.25, 48, 52], [0.41, 84, 78], [0.47, 56, 46]]
        Candle {
            required property var modelData
            required property int index
            // Where a card lies in the middle, the two there stand beside it.
            readonly property real aside: root.fallen % 2 && Math.abs(modelData[0]) < 0.1 ? 0.145 * Math.sign(modelData[0]) : 0
            x: list.x + list.width * (0.5 + modelData[0] + aside)
            y: root.height - 150 + modelData[2]
            tall: modelData[1]
            lit: root.fallen || index === 3 || root.flare
            flare: root.flare
        }
    }
    // It was looked at there when the player paid.
    NewCard {
        id: risen
        objectName: "Risen"
        Node.active: false
        Node.touch: Node.Through
        anchors { centerIn: parent; horizontalCenterOffset: -160; verticalCenterOffset: -52 }
        scale: 1.6
        transform: Translate { id: rise }
    }
    CardZoom { objectName: "DetailPanel" }
}
