// RoleItem.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Somebody who could be chosen. They stand back in the dusk until they are called, then they step into the light.
Item {
    id: root
    objectName: "RoleItem"

    readonly property real ground: 392
    readonly property bool lit: mark.Node.active || !touch.interactable

    width: 330
    height: 560

    SetRoleInfo { id: info; roleImg: figure; selectImg: mark; hpBar: life; hpText: life.label; shield: shield; buffContent: buffs }
    SoftLight { visible: root.lit; x: -90; y: -40; width: parent.width + 180; height: 560; tint: Colours.lamp; heart: 0.05; opacity: 0.75 }
    SoftLight { visible: root.lit; x: -20; y: root.ground - 52; width: parent.width + 40; height: 96; tint: Colours.sun; heart: 0.4; opacity: 0.8 }
    Standing {
        id: figure
        objectName: "RoleImg"
        readonly property bool isHero: picture.implicitHeight > 720     // heroes are painted larger
        x: parent.width / 2
        y: root.ground
        // Nobody reaches into the words above.
        size: Math.min(info.stature, 280) / 236 * (root.lit ? 0.7 : 0.64) * (isHero ? 0.65 : 1)
        mirrored: info.ofFoe
        tint: root.lit ? "white" : "#4c3f52"
        Behavior on size { NumberAnimation { duration: Motion.calm; easing.type: Easing.OutCubic } }
        Behavior on tint { ColorAnimation { duration: Motion.calm; easing.type: Easing.OutCubic } }
        Item { x: -root.width / 2; y: -root.ground; width: root.width; height: root.height; Button { id: touch } }
    }
    Item {
        id: mark
        objectName: "SelectImg"
        Node.active: false
        Picture { x: 0; y: -18; width: root.width; height: 432; sprite: "BuffIcon.spriteatlas[Newbattle_img_characterframe02_friend]" }
        Rectangle {
            x: root.width / 2 - 32
            y: -50
            width: 64
            height: 64
            radius: 32
            border { width: 3; color: Colours.goldBright }
            gradient: Gradient { GradientStop { position: 0; color: Colours.emberBright } GradientStop { position: 1; color: Colours.emberDark } }
            Icon { anchors.centerIn: parent; name: "check-mark"; size: 40 }
        }
    }
    LifeBar {
        id: life
        objectName: "HpBar"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 426
        width: 236
        height: 40
        ofFoe: info.ofFoe
        label { objectName: "HpText"; font: Type.strongBody }
        ShieldBadge { id: shield; objectName: "Shield"; x: parent.width - 34; y: -11 }
    }
    Row {
        id: buffs
        objectName: "BuffContent"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 478
        spacing: 4
    }
}
