import QtQuick
import Oathvane.Canvas

/// Somebody who speaks, from the chest up: `Bust { sprite: "Speaker.spriteatlas[Gatekeeper_stern]" }`. The lower edge belongs
/// on that of the screen. Faces look to the right; whoever stands there is `mirrored`. The one who speaks is a step nearer, in
/// the light; the one who listens stands back in the dusk.
Picture {
    property bool listening: false

    width: 640
    height: 800
    transformOrigin: Item.Bottom
    scale: listening ? 0.92 : 1.05
    tint: listening ? Colours.aside : "white"
    Behavior on scale { NumberAnimation { duration: Motion.calm; easing.type: Easing.OutQuad } }
    Behavior on tint { ColorAnimation { duration: Motion.calm; easing.type: Easing.OutQuad } }
}
