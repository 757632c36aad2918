// RelicIcon.prefab
import QtQuick
import Oathvane.Canvas

/// A place for a relic in the bar at the top, with the uses or days that are left. A spent one keeps its place.
Item {
    id: root

    property alias sprite: icon.sprite
    property alias text: left.text

    objectName: "RelicIcon"
    width: 66
    height: 66

    Picture {
        objectName: "BG"
        anchors.fill: parent
        sprite: "Map.spriteatlas[Newstatus_img_relicboard01]"
        opacity: icon.Node.active ? 1 : 0.4
    }
    Picture { id: icon; objectName: "Icon"; anchors { fill: parent; margins: 10 } keepsShape: true }
    CountBadge {
        id: left
        readonly property bool spent: parseInt(text) === 0
        visible: text && label.Node.active
        x: parent.width - width + 7
        y: parent.height - height + 7
        height: 32
        color: spent ? Colours.ash : Colours.emberDeep
        border.color: spent ? Colours.ashLine : Colours.goldBright
        label.objectName: "Text"
    }
}
