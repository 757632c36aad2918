import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A skill as its icon. While it is held, a box above it tells what it does.
Rectangle {
    id: root

    width: 72
    height: 72
    radius: 14
    color: Colours.plum
    border { width: 2; color: touch.held ? Colours.goldBright : Colours.goldLine }

    CardEvents { id: touch; onHeldChanged: info.LongPress(held) }
    NPCSkillInit { id: info; icon: icon; effect: box; bG: board; name: name; desc: desc }
    Picture { id: icon; objectName: "Icon"; anchors { fill: parent; margins: 7 } keepsShape: true }
    Item {
        id: box
        objectName: "Effect"
        Node.active: false
        Node.touch: Node.Through
        anchors.horizontalCenter: parent.horizontalCenter
        y: -board.height - 12
        width: 380
        height: board.height
        Plate {
            id: board
            objectName: "BG"
            width: parent.width
            height: 160
            Parchment { anchors { fill: parent; margins: 6; topMargin: 50 } }
        }
        Label { id: name; objectName: "Name"; x: 18; y: 8; font: Type.strongBody; color: Colours.goldBright }
        RulesText {
            id: desc
            objectName: "Desc"
            x: 20
            y: 58
            width: parent.width - 40
            fontSizeMode: Text.FixedSize
            horizontalAlignment: Text.AlignLeft
        }
    }
}
