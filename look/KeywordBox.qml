import QtQuick

/// Explains one keyword beside a zoomed card.
Plate {
    id: root

    property alias title: title.text
    property alias rules: rules.rules
    property alias icon: icon.name
    property alias sprite: icon.sprite      ///< instead of a sign, in its own colours

    width: 340
    height: head.height + page.height + 20

    Row {
        id: head
        x: 18
        y: 8
        height: 48
        spacing: 10
        Icon { id: icon; visible: sprite; size: 36; tint: name ? Colours.textLight : "white"; anchors.verticalCenter: parent.verticalCenter }
        Label { id: title; objectName: "Name"; font: Type.heading; anchors.verticalCenter: parent.verticalCenter }
    }
    Parchment {
        id: page
        x: 6
        y: head.height + 12
        width: parent.width - 12
        height: rules.implicitHeight + 26
        RulesText {
            id: rules
            objectName: "Desc"
            x: 16
            y: 12
            width: parent.width - 32
            horizontalAlignment: Text.AlignLeft
            fontSizeMode: Text.FixedSize
        }
    }
}
