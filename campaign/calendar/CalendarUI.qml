// CalendarUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The days of a chapter, up to the one on which its champion waits: who comes to the camp, and when.
Item {
    id: root
    objectName: "CalendarUI"
    anchors.fill: parent

    StateAnimator {
        AnimatorState {
            name: "Open"
            Track { target: leaf; property: "scale"; from: 0.94; to: 1; duration: 0.2 }
            Track { target: root; property: "opacity"; from: 0; to: 1; duration: 0.16 }
        }
    }
    Curtain { objectName: "Mask"; Button {} BackKey {} }
    Item {
        id: leaf
        anchors.fill: parent

        Plate {
            id: board
            objectName: "BG"
            Node.touch: Node.Solid
            anchors { centerIn: parent; verticalCenterOffset: Space.topBar / 2 - 2 }
            width: 1330
            height: 940
            radius: 26
            border.width: 3

            Item {
                objectName: "Title"
                anchors.horizontalCenter: parent.horizontalCenter
                StrongLabel { objectName: "Date"; anchors.horizontalCenter: parent.horizontalCenter; y: 18; font: Type.strongLarge; color: Colours.goldBright }
                Ornament { toLeft: true; length: 330; x: -170 - width; y: 44 }
                Ornament { length: 330; x: 170; y: 44 }
            }
            Rectangle {
                objectName: "TextBoard"
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
                width: parent.width - 50
                height: 72
                radius: 12
                gradient: Gradient { GradientStop { position: 0; color: Colours.parchment } GradientStop { position: 1; color: Colours.parchmentDeep } }
                Label { objectName: "Text"; anchors.centerIn: parent; font: Type.heading; color: Colours.ink }
            }
        }
        // Between the rows
        Item {
            objectName: "MeshBG"
            x: board.x + 25
            y: board.y + 98
            Rectangle { objectName: "ControlLine"; y: 488; width: board.width - 50; height: 2; color: Colours.goldLine; opacity: 0.3 }
            Rectangle { objectName: "ControlLine2"; y: 240; width: board.width - 50; height: 2; color: Colours.goldLine; opacity: 0.3 }
        }
        Flow {
            objectName: "Content"
            ToggleGroup {}
            x: board.x + 25
            y: board.y + 98
            width: board.width - 50
            spacing: 14
        }
        IconButton { objectName: "InfomationBtn"; x: board.x + board.width - width - 24; y: board.y + 12; width: 72; height: 72; icon: "help"; iconSize: 40 }
        Plate {
            objectName: "InfoPanel"
            Node.active: false
            x: board.x + board.width - width - 24
            y: board.y + 108
            width: 620
            height: page.height + 20
            border { width: 3; color: Colours.goldBright }
            Tail { x: parent.width - 36; rotation: 180; line: Colours.goldBright; lineWidth: 3; fill: Colours.plum }
            Parchment {
                id: page
                x: 10
                y: 10
                width: parent.width - 20
                height: words.height + 48
                Label {
                    id: words
                    x: 26
                    y: 24
                    width: parent.width - 52
                    wrapMode: Text.Wrap
                    font: Type.heading
                    color: Colours.ink
                    text: qsTr("The pictures show who visits the camp, and when. Where the sky is red, a champion is waiting.")
                }
            }
        }
    }
}
