import QtQuick

/// What somebody who stands on a screen says there, in one line, and what it costs to say yes. Its tail points down, at the
/// speaker's head; it grows with its words.
Plate {
    id: root

    property alias text: words.text
    property alias offer: offer.text
    /// Without one nothing is offered.
    property alias price: price.text
    property bool affordable: true
    readonly property alias priceLabel: price.label

    width: 480
    height: column.height + 44

    Tail { x: parent.width / 2; y: parent.height }
    Column {
        id: column
        x: 28
        y: 22
        width: parent.width - 56
        spacing: Space.part
        Label {
            id: words
            width: parent.width
            wrapMode: Text.Wrap
            font: Type.title
            color: Colours.goldBright
        }
        Flow {
            visible: price.text
            width: parent.width
            spacing: Space.part
            Label { id: offer; height: price.height; verticalAlignment: Text.AlignVCenter; font: Type.heading }
            Price { id: price; font: Type.strongTitle; color: root.affordable ? Colours.textLight : Colours.lacking }
        }
    }
}
