// rolehead.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One of the heroes beside their trees. The one whose tree it is stands in the light, the others in the dusk.
Item {
    id: root
    objectName: "rolehead"

    readonly property bool chosen: !aside.Node.active

    width: chosen ? 290 : 170
    height: 420
    Behavior on width { NumberAnimation { duration: Motion.calm; easing.type: Easing.OutCubic } }

    AudioTrigger { id: sound }
    Button { onClicked: sound.PlayBtnSound() }
    SoftLight { visible: root.chosen; x: parent.width / 2 - 330; y: -110; width: 660; height: 620; tint: Qt.alpha(Colours.lamp, 0.75); heart: 0.3 }
    SoftLight { x: parent.width / 2 - width / 2; y: 336; width: art.width * 0.8; height: 44; tint: Colours.shadow; heart: 0.2 }
    Picture {
        id: art
        objectName: "headimage"
        width: root.chosen ? 380 : 250
        height: width
        x: (parent.width - width) / 2
        y: 358 - width * 496 / 512
        tint: root.chosen ? "white" : Colours.aside
        Behavior on width { NumberAnimation { duration: Motion.calm; easing.type: Easing.OutCubic } }
        ClipPlayer {}
    }
    Item { id: aside; objectName: "Image"; Node.active: false }
    StrongLabel {
        objectName: "name"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 366
        font: root.chosen ? Type.strongTitle : Type.strongBody
        color: root.chosen ? Colours.goldBright : Colours.textMuted
    }
}
