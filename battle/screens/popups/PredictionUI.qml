// PredictionUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What a role carries, or what it is about to do. The battle stays in sight: the panel stands over the other side, its tail
/// towards the role that is lit.
Item {
    id: root
    objectName: "PredictionUI"
    anchors.fill: parent

    property bool ofFoe: true
    property alias name: name.text

    // Touching anything else closes it. The field stays in sight, the hand rests.
    HandRests { objectName: "BKBtn"; panel: info; Button {} BackKey {} }
    Rectangle {     // whoever is half covered sinks into the dark
        x: root.ofFoe ? 0 : parent.width - width
        width: 1000
        height: parent.height
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: root.ofFoe ? 0.7 : 0.3; color: Qt.alpha(Colours.abyss, 0.8) }
            GradientStop { position: root.ofFoe ? 1 : 0; color: "transparent" }
        }
    }

    /// The way to the other side, with the head of who leads it.
    component Side: GoldButton {
        anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
        height: 72
        padding: 24
        font: Type.body
        Picture { objectName: "MyHead"; anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter } width: 52; height: 52 }
    }

    Plate {
        id: info
        objectName: "Info"
        x: root.ofFoe ? Space.margin : parent.width - width - Space.margin
        y: Space.topBar + Space.group
        width: 680
        height: list.y + list.height + 18
        radius: 22
        border.width: 3

        Tail { x: root.ofFoe ? parent.width : 0; y: 358; rotation: root.ofFoe ? -90 : 90; lineWidth: 3; fill: Colours.plumPressed }

        // ---- whose side, and the way to the other
        Item {
            objectName: "TopBk"
            width: parent.width
            height: 96
            StrongLabel {
                objectName: "Title"
                x: 30
                anchors.verticalCenter: parent.verticalCenter
                font: Type.strongTitle
                color: Colours.goldBright
            }
            // Room for the head behind the words.
            Side { objectName: "MyHeadBk"; text: qsTr("Your side") + "       " }
            Side { objectName: "EnemyHead"; text: qsTr("The enemy") + "       " }
            // Short and gold for one's own side, long and red for the enemy's.
            Rectangle { objectName: "EnemyHeadBk"; x: 30; y: 90; width: 151; height: 3; radius: 1.5; color: root.ofFoe ? Colours.foeLife : Colours.goldLine }
        }
        Row {
            objectName: "HeadBtns"
            x: 24
            y: 108
            spacing: 18
            Repeater {
                model: 4
                Picture {
                    id: head
                    required property int index
                    objectName: "Btn" + index
                    width: 112
                    height: 112
                    Picture { objectName: "HeadIcon"; anchors { fill: parent; margins: 12 } }
                    Icon { objectName: "Dead"; anchors.centerIn: parent; name: "death-skull"; size: 62; tint: Colours.textMuted }
                    Picture {
                        objectName: "Image"
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -17 }
                        StrongLabel { objectName: "Text"; anchors.centerIn: parent; font: Type.strongSmall; color: root.ofFoe ? "white" : Colours.ink }
                    }
                    Button {}
                }
            }
        }
        Label { id: name; x: 30; y: 242; width: parent.width - 60; font: Type.heading; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 24 }

        // ---- one line each, as high as its words
        component Rows: ScrollArea {
            property alias rows: rows
            anchors.fill: parent
            Item {
                objectName: "Viewport"
                width: parent.width
                height: rows.height
                Column { id: rows; objectName: "Content"; width: parent.width; spacing: 10 }
            }
        }
        Item {
            id: list
            readonly property real needed: buffs.Node.active ? buffs.rows.height : deeds.rows.height
            x: 16
            y: 298
            width: parent.width - 32
            height: Math.min(Math.max(needed, 96), root.height - info.y - y - 60)
            clip: true
            Label { visible: list.needed <= 0; x: 14; anchors.verticalCenter: parent.verticalCenter; text: qsTr("No buffs or debuffs"); color: Colours.textMuted }
            Rows { id: deeds; objectName: "InfoView"; Node.active: false }
            Rows { id: buffs; objectName: "BuffView" }
        }
    }
}
