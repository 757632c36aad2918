import QtQuick
import Oathvane.Canvas

/// One of several pages; exactly one of a `ToggleGroup` is chosen.
Rectangle {
    id: root

    property string text
    property string icon
    property alias chosen: toggle.chosen

    implicitWidth: content.width + 56
    implicitHeight: 72
    radius: Space.corner
    border { width: 2; color: chosen ? Colours.goldBright : Colours.goldLine }
    gradient: Gradient {
        GradientStop { position: 0; color: root.chosen ? Colours.ember : Colours.plum }
        GradientStop { position: 1; color: root.chosen ? Colours.emberDeep : Colours.plumDeep }
    }

    AudioTrigger { id: paper; sound: "PageTurn" }
    Toggle { id: toggle; onClicked: paper.PlayBtnSound() }
    Row {
        id: content
        anchors.centerIn: parent
        spacing: Space.part
        Icon { visible: root.icon; name: root.icon; size: 34; anchors.verticalCenter: parent.verticalCenter }
        Label {
            anchors.verticalCenter: parent.verticalCenter
            text: root.text
            color: root.chosen ? Colours.textLight : Colours.textMuted
        }
    }
}
