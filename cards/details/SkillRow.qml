import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One skill of a mate on parchment or plate: `SkillRow { objectName: "CommonSkillDetail"; width: 520 }`.
Item {
    id: root

    property bool onDark: false

    height: rows.height
    SkillDetail {}
    Column {
        id: rows
        width: root.width
        spacing: 6
        Item {
            objectName: "SkillName"
            width: parent.width
            height: 52
            Rectangle {
                objectName: "Mask"
                width: 52
                height: 52
                radius: 10
                color: Colours.plum
                border { width: 2; color: Colours.goldLine }
                Picture { objectName: "Icon"; anchors { fill: parent; margins: 5 } keepsShape: true }
            }
            Label {
                id: name
                objectName: "Text"
                x: 66
                width: Math.min(implicitWidth, parent.width - 112)
                anchors.verticalCenter: parent.verticalCenter
                font: Type.strongHeading
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 22
                color: root.onDark ? Colours.goldBright : Colours.ink
                Picture { objectName: "Mark"; x: parent.width + 10; width: 36; height: 36; keepsShape: true; anchors.verticalCenter: parent.verticalCenter }
            }
        }
        Item {
            objectName: "Count"
            width: parent.width
            height: count.height
            RulesText { id: count; objectName: "Text"; width: parent.width; horizontalAlignment: Text.AlignLeft; fontSizeMode: Text.FixedSize; onDark: root.onDark }
        }
        Item {
            objectName: "Desc"
            width: parent.width
            height: desc.height
            RulesText { id: desc; objectName: "Text"; width: parent.width; horizontalAlignment: Text.AlignLeft; fontSizeMode: Text.FixedSize; onDark: root.onDark }
        }
    }
}
