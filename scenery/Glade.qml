import QtQuick
import Oathvane.Look

/// The last light of the sun on the ground where the two sides meet.
SoftLight {
    x: 320
    y: 704
    width: 1400
    height: 180
    tint: Colours.lampFaint
    heart: 0.3
}
