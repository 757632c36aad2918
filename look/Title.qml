import QtQuick
import Oathvane.Canvas

/// The name of the game above the arrow of its weather vane.
Picture { sprite: "Dusk.spriteatlas[title]" }
