// title.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A chapter of the handbook, as a tab that sticks out above it. The open one belongs to the cover and bears its name.
Item {
    id: root
    objectName: "title"

    readonly property var signs: ({ Battle: "crossed-swords", Cards: "card-pick", Companions: "three-friends", Camp: "old-lantern", Road: "trail" })
    readonly property bool open: highlight.Node.active

    width: open ? word.width + 126 : 100
    height: 96
    Behavior on width { NumberAnimation { duration: Motion.quick; easing.type: Easing.OutQuad } }

    component Tab: Rectangle {      // its foot lies behind the book
        width: root.width
        height: root.height + 30
        radius: 16
    }
    Tab { y: 12; color: Colours.plumPressed; border { width: 2; color: Colours.goldLine } }
    Item {
        id: highlight
        objectName: "Image"
        Tab { border { width: 3; color: Colours.goldBright } gradient: Gradient { GradientStop { position: 0; color: Colours.dusk } GradientStop { position: 0.8; color: Colours.plum } } }
    }
    AudioTrigger { id: paper; sound: "PageTurn" }
    Button { onClicked: paper.PlayBtnSound() }
    Picture {
        objectName: "ima"
        x: 22
        y: root.open ? 20 : 28
        width: 56
        height: 56
        Icon { anchors.centerIn: parent; name: root.signs[root.objectName] ?? "help"; size: 54; tint: root.open ? Colours.goldBright : Colours.textMuted }
    }
    StrongLabel { id: word; objectName: "Text"; visible: root.open; x: 94; y: 24; font: Type.strongTitle; color: Colours.goldBright }
}
