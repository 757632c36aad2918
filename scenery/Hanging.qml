import QtQuick

/// A cloth that hangs from its upper edge and moves in the wind.
Swaying {
    transformOrigin: Item.Top
    lean: 0.8
    away: 0.2
}
