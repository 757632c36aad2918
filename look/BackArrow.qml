import QtQuick
import Oathvane.Canvas

/// Back to where one came from, in the upper left corner.
IconButton {
    icon: "plain-arrow"
    iconTurn: 90
    BackKey {}
}
