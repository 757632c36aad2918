import QtQuick
import Oathvane.Look

/// Says in large letters what happens, between two lines that fade away.
Row {
    property alias text: words.text
    spacing: 30
    Ornament { toLeft: true; length: 240; anchors.verticalCenter: parent.verticalCenter }
    StrongLabel { id: words; font: Type.strongLarge; color: Colours.goldBright }
    Ornament { length: 240; anchors.verticalCenter: parent.verticalCenter }
}
