import QtQuick
import Oathvane.Canvas

/// Somebody in full who stands in the picture, on a shadow: a hero (atlas `Hero`) or a role of the battles (atlas
/// `RolePortrait`). The item's place is where the feet are: `Standing { x: 460; y: ground; sprite: … }`. They look to the
/// right unless `mirrored`. Whoever looks for a picture by this item's name finds it.
Item {
    id: root

    readonly property alias picture: art
    property alias sprite: art.sprite
    property alias tint: art.tint
    property alias mirrored: art.mirrored
    property real size: 1

    SoftLight {
        x: -width / 2
        y: -height / 2
        width: 480 * root.size
        height: 64 * root.size
        tint: Colours.shadow
        heart: 0.3
    }
    Picture {
        id: art
        x: -width / 2
        y: 16 * root.size - height
        width: implicitWidth * root.size
        height: implicitHeight * root.size
    }
}
