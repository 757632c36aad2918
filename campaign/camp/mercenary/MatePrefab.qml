// MatePrefab.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// One place at the mercenary's table: who sits there, the name on the table's edge, and what it takes to hire them.
Item {
    id: root

    property int rarity
    property bool affordable: true
    property bool chosen: false
    property bool hired: false
    /// A drink has opened this place: when the mercenary comes again, somebody sits there.
    property bool expected: false
    /// How much of the portrait is empty to the left and above the head. Small people sit higher, or the table would hide
    /// them; whoever is wide is no larger than the place at the edge of the screen allows.
    property point empty: Qt.point(0, 0)
    readonly property real largest: parent ? (parent.x - Space.part) / (lihui.width / 2 - empty.x) : 1
    onHiredChanged: if (hired) stamping.restart()

    /// Where the table's far edge runs, and how high the awning is above.
    readonly property int table: 560
    readonly property real above: parent?.above ?? 0

    objectName: "MatePrefab"
    x: -width / 2
    width: 400
    height: 800

    // A lantern hangs over each chair; only the chosen one's burns.
    Lantern { x: parent.width / 2; y: 60 - root.above; cord: 4 + root.above; size: 104; lit: root.chosen; reach: 460; tint: Qt.alpha(Colours.lamp, 0.78) }
    Item {
        objectName: "LihuiPanel"
        width: parent.width
        Button {}
        height: root.table
        SoftLight { visible: root.chosen; anchors.horizontalCenter: parent.horizontalCenter; y: 20; width: 640; height: 640; tint: Qt.alpha(Colours.lamp, 0.56); heart: 0.2 }
        Item {
            objectName: "LihuiFrame"
            x: -160
            width: parent.width + 320
            height: parent.height
            clip: true
            Picture {
                id: lihui
                objectName: "Lihui"
                anchors.horizontalCenter: parent.horizontalCenter
                y: parent.height - (436 + Math.max(0, root.empty.y - 190)) * scale
                width: 640
                height: 720
                transformOrigin: Item.Top
                scale: Math.min(root.chosen ? 1.12 : 0.94, root.largest)
                Behavior on scale { NumberAnimation { duration: Motion.calm; easing.type: Easing.OutBack } }
                tint: root.hired ? "#5c4a54" : root.chosen ? "white" : Colours.aside
                Behavior on tint { ColorAnimation { duration: Motion.calm } }
            }
        }
        // The name stands on the table's edge, in the frame of its rarity.
        Picture {
            objectName: "Frame"
            anchors.horizontalCenter: parent.horizontalCenter
            y: root.table + 18
            width: Math.max(252, label.width + 70)
            height: 70
            tint: root.chosen ? "white" : Colours.aside
            Button {}
            Label {
                id: label
                objectName: "Name"
                anchors.centerIn: parent
                font: Type.title
                color: root.chosen ? Colours.rarityLight[root.rarity] : Colours.textMuted
            }
        }
    }
    EmberButton {
        objectName: "EmployBtn"
        anchors.horizontalCenter: parent.horizontalCenter
        y: root.table + (root.chosen ? 104 : 112)
        width: root.chosen ? 360 : 280
        height: root.chosen ? 104 : 88
        quiet: !root.chosen
        Fee {
            text: qsTr("Hire")
            font: root.chosen ? Type.strongTitle : Type.heading
            label.objectName: "num"
            sumColor: root.affordable ? Colours.textLight : Colours.lacking
        }
    }
    Rectangle {
        objectName: "Employ"
        id: stamp
        Node.active: false
        anchors.horizontalCenter: parent.horizontalCenter
        y: 360
        width: mark.width + 60
        height: 76
        radius: 12
        rotation: -8
        antialiasing: true
        color: Qt.alpha(Colours.plumDeep, 0.8)
        border { width: 3; color: Colours.goldBright }
        NumberAnimation { id: stamping; target: stamp; property: "scale"; from: 1.6; to: 1; duration: Motion.quick; easing.type: Easing.OutQuad }
        StrongLabel { id: mark; anchors.centerIn: parent; text: qsTr("Hired"); font: Type.strongTitle; color: Colours.goldBright }
    }
    // Nobody sits here yet: what brings somebody.
    Column {
        objectName: "Lock"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 350
        spacing: 12
        Icon { name: root.expected ? "hourglass" : "padlock"; size: 84; tint: Colours.textDisabled; anchors.horizontalCenter: parent.horizontalCenter }
        Label { visible: root.expected; text: qsTr("Next visit"); font: Type.heading; color: Colours.textMuted; anchors.horizontalCenter: parent.horizontalCenter }
        Row {
            visible: favour.text && !root.expected  // some places stay empty, however well one knows him
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 12
            Label { text: qsTr("Favour"); font: Type.heading; color: Colours.textMuted; anchors.verticalCenter: parent.verticalCenter }
            StrongLabel { id: favour; objectName: "Level"; font: Type.strongTitle; color: Colours.goldBright; anchors.verticalCenter: parent.verticalCenter }
        }
    }
}
