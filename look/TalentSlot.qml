import QtQuick
import Oathvane.Canvas

/// One talent of a hero as a small round sign, ashen and with a padlock until it is learned. Held, it glows, and a
/// `TalentDesc` opens above it.
Picture {
    id: root

    property string icon
    property bool learned: true
    property bool held: false

    width: 92
    height: 92
    sprite: `Cultivate.spriteatlas[Talent_img_frame_${learned ? 1 : 3}]`

    ButtonEvents {}
    Picture {
        objectName: "OuterGlow"
        Node.active: root.held
        z: -1
        anchors.centerIn: parent
        width: parent.width * 1.9
        height: width
        sprite: "Effect.spriteatlas[glow]"
        tint: Colours.flame
    }
    Picture {
        objectName: "TalentIcon"
        anchors.centerIn: parent
        width: root.width * 0.52
        height: width
        sprite: root.icon ? `TalentIcon.spriteatlas[${root.icon}]` : ""
        saturation: root.learned ? 1 : 0
        opacity: saturation > 0 ? 1 : 0.5
    }
    Item { objectName: "DescTransform"; x: parent.width / 2; y: -14 }
}
