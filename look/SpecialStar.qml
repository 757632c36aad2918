import QtQuick
import Oathvane.Canvas

/// One combo on the way to a mate's special skill.
Picture {
    property bool lit: false

    width: 38
    height: 38
    sprite: "Combo.spriteatlas[Newbattle_img_icon_extracombo]"
    saturation: lit ? 1 : 0
    brightness: lit ? 1 : 0.42
}
