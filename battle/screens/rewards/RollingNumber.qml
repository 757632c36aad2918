import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A total whose digits roll to the next value: `RollingNumber { objectName: "MoneyValue" }`, and `AddValue(25)`.
Row {
    id: root

    property font font: Type.strongTitle
    property color color: "white"
    property int digits: 6

    layoutDirection: Qt.RightToLeft
    SetTextValue {}
    Repeater {
        model: root.digits
        RollingDigit { objectName: "Place" + index; font: root.font; color: root.color }
    }
}
