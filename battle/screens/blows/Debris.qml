import QtQuick
import Oathvane.Canvas

/// What flies off somebody who is struck, away from the blow. It is put where the blow lands, and plays when told to.
Item {
    property real force: 1              ///< of the blow
    property bool toTheLeft: false

    /// A direction for a blow from the left.
    function away(degrees) { return toTheLeft ? 180 - degrees : degrees }

    EffectRecycler {}
}
