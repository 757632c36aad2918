// BattleRole.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A figure in the landscape, on its shadow. The item's place is where its feet stand.
Item {
    id: root
    objectName: "BattleRole"

    property real stature: 236

    SoftLight { x: -width / 2; y: 2 - height / 2; width: root.stature * 1.15; height: 62; tint: Colours.shadow; heart: 0.3 }
    // In a battle it lies behind everybody, so that it veils no neighbour.
    Item {
        objectName: "Halo"
        Node.active: false
        SoftLight {
            x: -width / 2
            y: -root.stature * 0.5 - height / 2
            width: root.stature * 1.9
            height: width
            tint: Colours.lamp
            heart: 0.1
        }
    }
    Item {
        x: -width / 2
        y: 4 - height
        width: root.stature
        height: width
        ClipPlayer {}
    }
}
