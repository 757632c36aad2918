// PubUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// The mercenary's table: up to three who would come along, and what the chosen one can do.
Item {
    id: root

    readonly property real tableTop: height - 300
    /// What the panel at the right leaves
    readonly property real free: width - Space.panel - Space.margin - Space.group

    objectName: "PubUI"
    anchors.fill: parent
    Node.touch: Node.Solid

    Evening { anchors.fill: parent; light: 0.7 }
    // What he has to offer stands behind, and so does he.
    Picture { x: root.free * 0.17 - width / 2; y: root.tableTop - 250; width: 440; height: 254; sprite: "Scenery.spriteatlas[barrels]"; tint: "#b89490" }
    SoftLight { x: root.free * 0.67 - 420; y: root.tableTop - 600; width: 840; height: 760; tint: "#80ff9a4a"; heart: 0.1 }
    Picture { objectName: "Mercenary"; x: root.free * 0.667 - width / 2; y: root.tableTop - 350; width: 450; height: 475; sprite: "Camp.spriteatlas[Mercenary]"; tint: "#c0a4a0" }
    Picture { x: root.free / 2 - width / 2; y: Space.topBar + 70; width: 1240; height: 250; sprite: "Camp.spriteatlas[lamp string]" }
    Awning { y: Space.topBar; light: ["#3f6a70", "#a08468"]; dark: ["#1c2c38", "#2e2430"] }

    // The table, with what was drunk so far
    Counter {
        z: 1
        y: root.tableTop
        width: parent.width
        height: parent.height - y
        board: 32
        Repeater {
            model: [0.045, 0.345, 0.655, 0.97]
            Picture { required property real modelData; x: modelData * root.free - 50; y: 16 - height; width: 100; height: 100; sprite: "Camp.spriteatlas[mug]"; tint: "#c0a8a0" }
        }
    }
    Repeater {
        model: 3
        Item {
            required property int index
            objectName: "Mate_" + index
            z: 2
            x: (index + 0.5) * root.free / 3
            y: root.tableTop - 560
            readonly property real above: root.tableTop - 560 - Space.topBar
        }
    }
    // The sign of the house
    Item {
        objectName: "Recover"
        z: 2
        x: Space.margin
        y: Space.topBar + 36
        width: refresh.width
        height: refresh.height
        Repeater { model: 2; Rectangle { x: 44 + index * (refresh.width - 91); y: -40; width: 3; height: 44; color: Colours.goldLine; opacity: 0.7 } }
        GoldButton {
            id: refresh
            objectName: "RefreshBtn"
            property bool affordable: true
            width: others.width + 76
            Fee { id: others; text: qsTr("Ask for others"); font: Type.body; label.objectName: "num"; sumColor: refresh.affordable ? Colours.textLight : Colours.lacking }
        }
    }
    MateDetail {
        objectName: "DetailPanel"
        Node.active: false  // until there is somebody to tell of
        z: 3
        anchors { right: parent.right; rightMargin: Space.margin; top: parent.top; topMargin: Space.topBar + Space.group; bottom: parent.bottom; bottomMargin: Space.margin }
    }
}
