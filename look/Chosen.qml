import QtQuick

/// Whoever is chosen, in full. When another is chosen, the one before gives way to the left, and the next comes from the right:
/// `Chosen { objectName: "Portrait"; x: 460; y: ground; way: 80 }`.
Item {
    id: root

    readonly property alias picture: now.picture
    property real size: 1
    /// How far they walk; with 0 they fade over.
    property real way: 0
    property string before
    property real sizeBefore: 1

    Standing { id: now; size: root.size }
    Standing { id: old; objectName: "Before"; z: -1; opacity: 0 }
    Connections {
        target: now.picture
        function onSpriteChanged() {
            old.sprite = root.before
            old.size = root.sizeBefore
            root.before = now.sprite
            root.sizeBefore = root.size
            if (old.sprite) turn.restart()
        }
    }
    component Move: NumberAnimation { duration: Motion.calm; easing.type: Easing.OutCubic }
    ParallelAnimation {
        id: turn
        Move { target: now; property: "x"; from: root.way; to: 0 }
        Move { target: now; property: "opacity"; from: 0; to: 1 }
        Move { target: old; property: "x"; from: 0; to: -root.way }
        Move { target: old; property: "opacity"; from: 1; to: 0 }
    }
}
