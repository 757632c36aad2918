import QtQuick

/// Every other button: plum with a thin gold line, an icon, a word, or both.
ButtonFace {
    id: root

    property string text
    property string icon
    property alias font: word.font
    /// Long words shrink into a given width before they clip.
    property real padding: 30

    implicitWidth: Math.max(Space.touch, (icon ? 40 : 0) + (icon && text ? 14 : 0) + word.implicitWidth + 2 * padding)
    radius: height / 2
    border { width: 2; color: interactable ? Colours.goldLine : Colours.ash }
    gradient: Gradient {
        GradientStop { position: 0; color: root.pressed ? Colours.plumPressed : Colours.plum }
        GradientStop { position: 1; color: Colours.plumDeep }
    }

    InnerLine { visible: root.height >= 80 }
    Row {
        anchors.centerIn: parent
        spacing: 14
        Icon {
            visible: root.icon
            anchors.verticalCenter: parent.verticalCenter
            name: root.icon
            size: 40
            tint: root.interactable ? Colours.textLight : Colours.textDisabled
        }
        Label {
            id: word
            visible: text
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(implicitWidth, root.width - 2 * root.padding - (root.icon ? 54 : 0))
            verticalAlignment: Text.AlignVCenter
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 22
            text: root.text
            font: Type.heading
            color: root.interactable ? Colours.textLight : Colours.textDisabled
        }
    }
}
