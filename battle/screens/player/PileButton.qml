import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A pile of cards, as high as it is full.
Item {
    id: root

    property string icon
    property string name
    readonly property int count: parseInt(badge.text) || 0

    width: 92
    height: 124

    Repeater {
        model: 3
        Plate {
            required property int index
            visible: index === 0 || index < root.count
            opacity: root.count ? 1 : 0.45
            x: 8 + index * 5
            y: 10 - index * 5
            width: 66
            height: 84
            radius: 10
        }
    }
    Icon { x: 29; y: 14; name: root.icon; size: 44; opacity: root.count ? 1 : 0.5 }
    CountBadge { id: badge; anchors.right: parent.right; y: 58; color: Colours.plumDeep; label.objectName: "Num" }
    Label { anchors.horizontalCenter: parent.horizontalCenter; y: 98; text: root.name; font: Type.small; color: Colours.textMuted }
    Button {}
}
