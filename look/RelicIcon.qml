// RelicIcon.prefab
import QtQuick
import Oathvane.Canvas

/// A place for a relic in the bar at the top, with the uses or days that are left. A spent one keeps its place.
Item {
    id: root

    property alias sprite: icon.sprite
    property alias text: left.text
    /// Its number or its tint says so.
    readonly property bool spent: left.text === "0" || icon.tint.hsvValue < 1

    objectName: "RelicIcon"
    width: 66
    height: 66

    Picture {
        objectName: "BG"
        anchors.fill: parent
        sprite: "Map.spriteatlas[Newstatus_img_relicboard01]"
        opacity: icon.Node.active ? 1 : 0.4
    }
    Picture {
        id: icon
        objectName: "Icon"
        anchors { fill: parent; margins: 10 }
        keepsShape: true
        // As dark as it can be and still be made out on its board, however dark its tint is.
        saturation: root.spent ? 0 : 1
        brightness: root.spent ? 0.65 / tint.hsvValue : 1
    }
    CountBadge {
        id: left
        visible: text && label.Node.active
        x: parent.width - width + 7
        y: parent.height - height + 7
        height: 32
        color: root.spent ? Colours.ash : Colours.emberDeep
        border.color: root.spent ? Colours.ashLine : Colours.goldBright
        label.objectName: "Text"
    }
}
