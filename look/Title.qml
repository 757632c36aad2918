import QtQuick
import Oathvane.Canvas

/// The name of the game above the arrow of its weather vane, and its motto.
Item {
    width: 1100
    height: 230
    Picture { sprite: "Dusk.spriteatlas[title letters]" }
    Picture { y: 160; sprite: "Dusk.spriteatlas[title arrow]" }
    Motto { anchors.horizontalCenter: parent.horizontalCenter; y: 214 }
}
