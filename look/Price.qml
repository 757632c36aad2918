import QtQuick

/// A sum of silver, with its coins.
Row {
    id: root

    property alias text: sum.text
    property alias color: sum.color
    property alias font: sum.font
    readonly property alias label: sum

    spacing: 10
    Icon {
        anchors.verticalCenter: parent.verticalCenter
        name: "two-coins"
        size: sum.font.pixelSize * 1.1
        tint: sum.color
    }
    StrongLabel {
        id: sum
        anchors.verticalCenter: parent.verticalCenter
        font: Type.strongHeading
    }
}
