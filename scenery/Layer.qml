import QtQuick
import Oathvane.Canvas

/// A painted part of a field. The farther away it lies (1 is the sky), the less it moves when the camera does.
Picture {
    id: root

    property string name
    property real away: 0
    property point at
    /// Whose camera it follows.
    property Item field: parent ? parent.parent : null

    sprite: `Scenery.spriteatlas[${name}]`
    x: at.x + (field ? field.shift.x * away : 0)
    y: at.y + (field ? field.shift.y * away : 0)
}
