import QtQuick

/// A small number at the corner of something: uses left, cards in a pile.
Rectangle {
    property alias text: number.text
    property alias font: number.font
    readonly property alias label: number

    width: Math.max(height, number.width + 14)
    height: 34
    radius: height / 2
    color: Colours.emberDeep
    border { width: 2; color: Colours.goldBright }
    StrongLabel { id: number; anchors.centerIn: parent; font: Type.strongSmall; color: "white" }
}
