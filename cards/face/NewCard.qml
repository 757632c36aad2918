// NewCard.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The card face of every screen: 300 x 430, around its middle. What it shows lies in `Context`.
Item {
    id: root
    objectName: "NewCard"
    width: 300
    height: 430
    /// A shade in the card's outline, for whoever covers it.
    readonly property string shade: mask.sprite

    SetCardData {
        id: face
        particle: particle; outerGlow: glow; baseBoard: board; context: context; removeText: removeText
        mask: mask; detail: detail; inTeam: inTeam; roleHP: heartText; removeSkillBtn: removeSkill; removeRoleBtn: removeRole
    }
    CardEvents {}

    Loader {
        active: face.raised
        anchors.centerIn: parent
        sourceComponent: SoftLight {
            width: 640
            height: 860
            tint: Colours.lamp
            heart: 0.1
            NumberAnimation on opacity { from: 0; to: 1; duration: Motion.quick }
        }
    }
    Item { id: particle; objectName: "Particle"; Node.active: false; anchors.centerIn: parent }
    Picture { id: glow; objectName: "OuterGlow"; Node.active: false; anchors.centerIn: parent }
    Picture { id: board; objectName: "BaseBoard"; anchors.centerIn: parent }
    Item { id: context; objectName: "Context"; anchors.fill: parent }
    Picture { id: mask; objectName: "Mask"; Node.active: false; anchors.centerIn: parent }

    // On the crown of the arch, beside the heart: the face stays free.
    Plate {
        id: inTeam
        objectName: "InTeam"
        Node.active: false
        anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: 18 }
        y: -22
        width: 174
        height: 46
        radius: 23
        border.color: Colours.flame
        Label { anchors.centerIn: parent; text: qsTr("In the line"); color: Colours.goldBright }
    }
    // A mate's hit points; the label is the card's, the heart shows for mates only.
    Picture {
        id: heart
        objectName: "Heart"
        Node.active: false
        x: -18
        y: -12
        width: 92
        height: 92
        sprite: "Look.spriteatlas[heart]"
        StrongLabel { id: heartText; objectName: "RoleHP"; anchors { centerIn: parent; verticalCenterOffset: -4 } font: Type.strongTitle; color: "white" }
    }
    Item {
        id: removeBg
        objectName: "RemoveBg"
        Node.active: false
        anchors.fill: parent
        ButtonFace {
            id: removeSkill
            objectName: "RemoveSkillBtn"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 446
            width: 220
            height: 72
            radius: 36
            color: Colours.plum
            border { width: 2; color: Colours.harmLine }
            Label { id: removeText; objectName: "RemoveText"; anchors.centerIn: parent }
        }
        Item { id: removeRole; objectName: "RemoveRoleBtn"; anchors.fill: removeSkill; Button {} }
    }
    Item { objectName: "EventBoard"; Node.active: false; anchors.fill: parent; BtnPointerUltity {} }
    // While the card is held, this keeps the finger from the cards around it.
    Item {
        objectName: "EventMask"
        Node.active: false
        x: -2400
        y: -1400
        width: 4800
        height: 2800
        z: -1
        BtnPointerUltity {}
    }
    // Its boxes don't grow with a zoomed card.
    Item {
        id: detail
        objectName: "Detail"
        Node.active: false
        Node.touch: Node.Through
        scale: 1 / Math.max(1, root.scale)
        transformOrigin: Item.TopLeft
    }
}
