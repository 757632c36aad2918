import QtQuick
import Oathvane.Canvas

/// How far a mate has come towards its combo. Full, the combo is what the mate does next.
Item {
    id: root

    property int done
    property int needed: 1
    property bool numbered: true

    width: numbered ? count.width + 54 : 130
    height: 34

    Item {
        objectName: "icon"
        anchors.fill: parent
        LifeBar {
            objectName: "Image"
            anchors.fill: parent
            share: root.needed > 0 ? root.done / root.needed : 0
            tone: Colours.emberBright
            border.color: share >= 1 ? Colours.goldBright : Colours.goldLine
        }
    }
    Picture { x: -8; y: -4; sprite: "Combo.spriteatlas[Newbattle_img_icon_combo]" }
    StrongLabel {
        id: count
        objectName: "Text"
        visible: root.numbered
        x: 38
        anchors.verticalCenter: parent.verticalCenter
        font: Type.strongSmall
        color: "white"
        text: `${root.done}/${root.needed}`
    }
}
