// TalentDesc.prefab
import QtQuick
import Oathvane.Canvas

/// Explains the talent that is held. It hangs above the place that it is put under, best that of the middle one of the row: so
/// it stays on its board, and its tail, "Arrow", goes to the finger.
Item {
    id: root
    objectName: "TalentDesc"

    property alias name: name.text
    property alias text: desc.text
    property int level
    property int levels
    /// How far from there the finger is.
    property real aim
    readonly property real reach: Math.max(40 - width / 2, Math.min(width / 2 - 40, aim))     // the tail stays on the box

    width: 500
    height: desc.height + 104
    x: aim - reach - width / 2
    y: -height - 18
    // The finger stays on what it explains.
    Node.touch: Node.Through

    SoftLight { anchors { fill: parent; margins: -60 } tint: Colours.shadow; heart: 0.1 }
    Plate { anchors.fill: parent; radius: 18; border { width: 3; color: Colours.goldBright } }
    Tail { objectName: "Arrow"; x: parent.width / 2 + root.reach; y: parent.height; line: Colours.goldBright; lineWidth: 3 }
    StrongLabel {
        id: name
        objectName: "Name"
        x: 24
        y: 12
        width: stars.x - x - Space.part
        height: 44
        verticalAlignment: Text.AlignVCenter
        font: Type.strongHeading
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 22
        color: Colours.goldBright
    }
    Row {
        id: stars
        objectName: "StarContent"
        anchors { right: parent.right; rightMargin: 20 }
        y: 18
        Repeater {
            model: 5
            // One for each level; the colour tells whether it has been reached.
            Picture {
                required property int index
                objectName: `Star${index + 1}`
                Node.active: index < root.levels
                width: 32
                height: 32
                sprite: "Look.spriteatlas[level]"
                tint: index < root.level ? Colours.stars.reached : "black"
                Picture { anchors.fill: parent; sprite: "Look.spriteatlas[level rim]" }
            }
        }
    }
    Parchment {
        x: 10
        y: 66
        width: parent.width - 20
        height: desc.height + 28
        Label { id: desc; objectName: "Desc"; x: 18; y: 14; width: parent.width - 36; wrapMode: Text.Wrap; color: Colours.inkSoft }
    }
}
