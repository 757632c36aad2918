// ChoiceCard.prefab
import QtQuick
import Oathvane.Canvas
import "../cards"

/// One of several things from which a story lets one choose: a card, as large as the row has room for.
Item {
    objectName: "ChoiceCard"
    width: 420
    height: 602
    Button {}
    NewCard { Node.touch: Node.Through; anchors.centerIn: parent; scale: 1.4 }
}
