import QtQuick
import Oathvane.Canvas

/// One of the small signs on buttons and plates, by the name that it has in the icon set: `Icon { name: "cog" }`.
Picture {
    property string name
    property real size: 36
    /// Signs are pale; on parchment `tint: Colours.ink`.
    width: size
    height: size
    keepsShape: true
    sprite: name ? "Glyph.spriteatlas[" + name + "]" : ""
    tint: Colours.textLight
}
