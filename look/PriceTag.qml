import QtQuick

/// What something costs, on a small plate below it: pale, red when it is too dear, green when it is cheaper today.
Plate {
    id: root

    property alias text: price.text
    property bool affordable: true
    property bool reduced: false

    width: price.width + 40
    height: 58
    radius: height / 2
    border.color: affordable ? Colours.goldLine : Colours.harmLine

    Price {
        id: price
        anchors.centerIn: parent
        label.objectName: "Value"
        color: !root.affordable ? Colours.lacking : root.reduced ? Colours.marksOnDark.heal : Colours.textLight
    }
}
