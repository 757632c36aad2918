import QtQuick

/// What a card costs, in its upper left corner; ashen when it is too dear.
Rectangle {
    id: root

    property string text
    readonly property alias label: label
    property bool affordable: true

    width: 66
    height: 66
    radius: width / 2
    antialiasing: true
    border { width: 4; color: affordable ? Colours.goldBright : Colours.ashLine }
    gradient: Gradient {
        GradientStop { position: 0; color: root.affordable ? "#d9753f" : Colours.ash }
        GradientStop { position: 1; color: root.affordable ? Colours.emberDeep : Colours.plumDeep }
    }
    StrongLabel {
        id: label
        anchors.centerIn: parent
        text: root.text
        font.pixelSize: 42 * root.width / 66
        font.family: Type.family
        font.bold: true
        color: root.affordable ? "white" : Colours.lacking
    }
}
