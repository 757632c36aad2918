import QtQuick
import Oathvane.Canvas

/// On or off.
Rectangle {
    id: root

    property alias chosen: toggle.chosen

    width: 104
    height: 56
    radius: height / 2
    color: chosen ? Colours.ember : Colours.plumDeep
    border { width: 2; color: chosen ? Colours.goldBright : Colours.goldLine }
    Behavior on color { ColorAnimation { duration: Motion.quick } }

    AudioTrigger { id: sound }
    Toggle { id: toggle; onClicked: sound.PlayBtnSound() }
    Rectangle {
        x: root.chosen ? root.width - width - 6 : 6
        anchors.verticalCenter: parent.verticalCenter
        width: 44
        height: 44
        radius: 22
        color: root.chosen ? Colours.goldBright : Colours.ashLine
        Behavior on x { NumberAnimation { duration: Motion.quick; easing.type: Easing.OutQuad } }
    }
}
