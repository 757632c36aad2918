import QtQuick
import Oathvane.Canvas

/// A bird that crosses the sky once a minute.
Picture {
    width: 60
    height: 60
    sprite: "Scenery.spriteatlas[heron]"
    NumberAnimation on x { from: 2100; to: -120; duration: 64000; loops: Animation.Infinite }
}
