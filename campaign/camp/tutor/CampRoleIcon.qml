// CampRoleIcon.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One of the team, to be chosen.
Rectangle {
    id: root
    objectName: "CampRoleIcon"

    property bool chosen

    width: parent?.cell ?? 170
    height: 212
    radius: 20
    border { width: chosen ? 4 : 2; color: chosen ? Colours.goldBright : Colours.goldLine }
    gradient: Gradient {
        GradientStop { position: 0; color: root.chosen ? Colours.ember : Colours.plum }
        GradientStop { position: 1; color: root.chosen ? Colours.emberDark : Colours.plumDeep }
    }
    AudioTrigger { id: sound }
    Button { onClicked: sound.PlayBtnSound() }
    Picture { objectName: "Model"; anchors.horizontalCenter: parent.horizontalCenter; y: 6; width: 128; height: 128; keepsShape: true; ClipPlayer {} }
    Label { objectName: "RoleName"; x: 4; y: 134; width: parent.width - 8; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 22; font: Type.body }
    Item {
        objectName: "HpBarBG"
        x: 10
        y: parent.height - 42
        width: parent.width - 20
        height: 32
        LifeBar { objectName: "HpBar"; anchors.fill: parent; }
    }
    StrongLabel { objectName: "Value"; anchors.horizontalCenter: parent.horizontalCenter; y: parent.height - 41; font: Type.strongSmall; color: "white" }
    Rectangle { objectName: "Mask"; anchors.fill: parent; radius: parent.radius; color: Colours.abyss; opacity: 0.35 }
}
