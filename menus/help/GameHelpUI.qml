// GameHelpUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// The clerk's handbook: chapters above it, their pages in its cover, and the page that is read.
Item {
    id: root
    objectName: "GameHelpUI"
    anchors.fill: parent

    // It grows with the book, and must cover the screen from the beginning.
    Rectangle {
        Node.touch: Node.Solid
        anchors.centerIn: parent
        width: parent.width * 80
        height: parent.height * 80
        opacity: root.scale
        color: Qt.alpha(Colours.abyss, 0.97)
    }

    Item {
        anchors.horizontalCenter: parent.horizontalCenter
        width: 1920
        height: parent.height

        // The clerk, who wrote it all down, under the lantern
        SoftLight { x: -360; y: parent.height - 900; width: 1000; height: 900; tint: "#80ffa850"; heart: 0 }
        Lantern { x: 150; cord: parent.height - 1000; size: 110; reach: 430 }
        Bust { x: -150; anchors.bottom: parent.bottom; sprite: "Speaker.spriteatlas[Clerk_calm]" }

        ScrollArea {
            objectName: "titlelist"
            horizontal: true
            vertical: false
            x: 450
            y: 40
            width: 1270
            height: 130
            Item {
                objectName: "Viewport"
                width: tabs.width
                height: parent.height
                Row { id: tabs; objectName: "Content"; spacing: 10 }
            }
        }
        Item {
            id: book
            objectName: "bk"
            x: 410
            y: 130
            width: 1470
            height: parent.height - 170

            SoftLight { x: -90; y: -40; width: parent.width + 180; height: parent.height + 130; tint: Colours.shadow; heart: 0 }
            Rectangle {     // the cover
                anchors.fill: parent
                radius: 26
                border { width: 4; color: Colours.goldLine }
                gradient: Gradient {
                    orientation: Gradient.Horizontal
                    GradientStop { position: 0; color: Colours.plum }
                    GradientStop { position: 0.28; color: Colours.plumPressed }
                    GradientStop { position: 0.3; color: Colours.plumDeep }
                }
            }
            Repeater {      // more pages below the open one
                model: 3
                Rectangle {
                    x: 430
                    y: 30 + 6 * (2 - index)
                    width: book.width - x - 14 - 6 * index
                    height: book.height - 46 - 6 * (2 - index)
                    radius: 10
                    color: Qt.darker(Colours.parchmentDeep, 1.35 - 0.12 * index)
                    border { width: 1; color: Colours.parchmentLine }
                }
            }
            Parchment { x: 424; y: 22; width: parent.width - 460; height: parent.height - 56 }
            Rectangle {     // towards the fold it lies in shadow
                x: 426
                y: 24
                width: 90
                height: parent.height - 60
                gradient: Gradient {
                    orientation: Gradient.Horizontal
                    GradientStop { position: 0; color: "#805a3a20" }
                    GradientStop { position: 1; color: "#005a3a20" }
                }
            }
            Icon { x: 122; y: parent.height - 236; name: "compass"; size: 190; tint: Colours.goldLine; opacity: 0.22 }     // stamped on the leather
            IconButton { objectName: "back"; x: parent.width - 66; y: -34; implicitWidth: 100; height: 100; radius: 50; icon: "cancel"; sound: "PageTurn"; border { width: 3; color: Colours.goldBright } BackKey {} }
        }
        ScrollArea {
            objectName: "nexttitlelist"
            x: 440
            y: 174
            width: 440
            height: parent.height - 500
            Item {
                objectName: "Viewport"
                width: parent.width
                height: lines.height
                Column { id: lines; objectName: "Content"; spacing: 14 }
            }
        }
        ScrollArea {
            id: page
            objectName: "Scroll View"
            x: 878
            y: 176
            width: 940
            height: parent.height - 280
            Item {
                objectName: "Viewport"
                width: parent.width
                height: content.height
                Column {
                    id: content
                    objectName: "Content"
                    width: parent.width
                    spacing: 26
                    Picture { objectName: "Image"; anchors.horizontalCenter: parent.horizontalCenter; Item { objectName: "bk"; anchors.fill: parent } }
                    Label { objectName: "description"; width: parent.width; wrapMode: Text.Wrap; font: Type.heading; lineHeight: 1.1; color: Colours.ink }
                }
            }
        }
        Rectangle {     // there is more to read
            visible: content.height > page.height
            x: page.x + page.width + 8
            y: page.y + page.share * (page.height - height)
            width: 8
            height: page.height * page.height / Math.max(1, content.height)
            radius: 4
            color: Colours.parchmentLine
        }
    }
}
