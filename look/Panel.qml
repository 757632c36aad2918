import QtQuick

/// A panel for reading and deciding: a plum plate, a title on it, and parchment for what lies inside.
Plate {
    id: root

    property alias title: title.text
    readonly property alias titleLabel: title
    default property alias content: page.data

    radius: 22
    border.width: 3

    StrongLabel {
        id: title
        visible: text
        anchors.horizontalCenter: parent.horizontalCenter
        y: 20
        font: Type.strongTitle
        color: Colours.goldBright
    }
    Parchment {
        id: page
        anchors { fill: parent; margins: 14; topMargin: title.visible ? 84 : 14 }
        radius: 14
    }
}
