import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A tree of talents, its first at the foot. As it stands it is one of the three that all heroes share.
Item {
    id: root

    property string names           ///< its talents are called "exi1 (0)" to "exi1 (7)"
    property color tone
    property color leaf: tone
    property var links              ///< light and glow between two learned talents
    property string title
    // Where its talents hang: columns from the middle, rows from the foot; which talents each one needs
    property var columns: [0, -118, 118, -150, 150, 0, -122, 122]
    property var rows: [0, 1, 1, 2, 2, 3, 4, 4]
    property var needs: [[], [0], [0], [1], [2], [3, 4], [5], [5]]
    property real spread: 268       ///< of the leaves
    property real lantern: 124
    readonly property int crown: rows[rows.length - 1]
    readonly property real step: (height - 66 - lantern) / (crown + 0.18)
    readonly property var boughs: needs.reduce((all, from, to) => all.concat(from.map(one => [one, to])), [])
    property int grown: 0           ///< of the boughs

    width: 560

    Picture { x: root.width / 2 - 103; y: root.crown * root.step + root.lantern / 2 - 3; sprite: "Cultivate.spriteatlas[Talent_img_trunk]" }
    Picture {
        x: (root.width - width) / 2
        y: root.step * root.crown * 0.325 - height / 2
        width: 2 * root.spread + 100
        height: root.step * root.crown * 0.925 + 100
        sprite: "Cultivate.spriteatlas[Talent_img_leaves]"
        tint: root.leaf
        opacity: 0.9
    }
    Repeater {
        id: nodes
        property int hung: 0
        model: root.columns.length
        onItemAdded: hung += 1
        TalentNode {
            required property int index
            objectName: `${root.names} (${index})`
            x: root.width / 2 + root.columns[index] - width / 2
            y: (root.crown - root.rows[index]) * root.step
            width: root.lantern
            height: root.lantern
            z: 1
            tone: root.tone
        }
    }
    // They grow while the tree comes in: all of it at once would take longer than a frame.
    NumberAnimation on grown { to: root.boughs.length; duration: Motion.quick }
    Repeater {
        // A bough needs both its talents.
        model: nodes.hung === root.columns.length ? root.grown : 0
        TalentLink {
            required property int index
            readonly property var ends: root.boughs[index]
            name: `line${ends[0]}-${ends[1]}`
            from: nodes.itemAt(ends[0])
            to: nodes.itemAt(ends[1])
            thick: 34 - 18 * root.rows[ends[0]] / root.crown
            tones: to.lit ? root.links : Colours.links.chosen
            lit: from.lit && (to.lit || to.chosen)
        }
    }
    StrongLabel {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -4 }
        text: root.title
        font: Type.strongHeading
        color: Qt.lighter(root.tone, 1.2)
    }
}
