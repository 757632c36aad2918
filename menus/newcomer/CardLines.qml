import QtQuick

/// Cards in lines; the last one stands in the middle when it isn't full.
Item {
    id: root

    property int perLine: 5
    property size card: Qt.size(300, 430)
    property real gap: 18
    property real lineGap: 42
    readonly property int lines: Math.ceil(visibleChildren.length / perLine)

    width: perLine * (card.width + gap) - gap
    height: lines * (card.height + lineGap) - lineGap
    onVisibleChildrenChanged: {
        const cards = Array.from(visibleChildren)
        cards.forEach((one, i) => {
            const line = Math.floor(i / perLine)
            const inLine = Math.min(perLine, cards.length - line * perLine)
            one.x = width / 2 + (i % perLine - inLine / 2) * (card.width + gap) + gap / 2
            one.y = line * (card.height + lineGap)
        })
    }
}
