import QtQuick

/// A word and what it costs, in the middle of a button.
Row {
    property alias text: word.text
    property alias price: sum.text
    property alias label: sum.label
    property alias font: word.font
    property alias color: word.color
    property alias sumColor: sum.color

    anchors.centerIn: parent
    spacing: 16
    Label { id: word; anchors.verticalCenter: parent.verticalCenter; font: Type.heading }
    Price { id: sum; anchors.verticalCenter: parent.verticalCenter; font: Qt.font({ family: Type.family, pixelSize: word.font.pixelSize, bold: true }) }
}
