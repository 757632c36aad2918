import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What is left on the field, behind those who still stand: your banner where the enemies stood, or in shreds where you
/// did.
Item {
    id: root
    objectName: "Outcome"

    readonly property real ground: 44       ///< where feet stand
    readonly property real middle: 218      ///< how far the first of each side stands from the middle

    Item {
        objectName: "Won"
        Node.active: false
        x: root.middle
        y: root.ground
        SoftLight { x: -260; y: -660; width: 1100; height: 760; tint: "#70ffb060"; heart: 0 }
        SoftLight { id: shadow; x: -110; y: -30; width: 300; height: 60; tint: Colours.shadow; heart: 0.3 }
        Banner {
            id: banner
            x: 40
            tall: 324
            scale: 1.12
        }
        // It is planted from above.
        onVisibleChanged: if (visible) planting.restart()
        ParallelAnimation {
            id: planting
            NumberAnimation { target: banner; property: "y"; from: -700; to: 0; duration: Motion.calm; easing.type: Easing.OutBounce }
            NumberAnimation { target: shadow; property: "opacity"; from: 0; to: 1; duration: Motion.calm }
        }
    }
    Item {
        objectName: "Lost"
        Node.active: false
        // The evening has gone cold.
        Rectangle {
            x: -1200
            y: -900
            width: 2400
            height: 1800
            gradient: Gradient {
                GradientStop { position: 0.2; color: "#b0141c30" }
                GradientStop { position: 0.5; color: "#8020283c" }
                GradientStop { position: 0.8; color: Qt.alpha(Colours.abyss, 0.88) }
            }
        }
        SoftLight { x: root.middle - 360; y: root.ground - 520; width: 1100; height: 760; tint: "#70b8382c"; heart: 0.1 }
        SoftLight { x: -root.middle - 170; y: root.ground - 40; width: 400; height: 80; tint: Colours.shadow; heart: 0.3 }
        Picture {
            x: -root.middle - 80
            y: root.ground + 8 - height
            scale: 1.5
            transformOrigin: Item.BottomLeft
            sprite: "Dusk.spriteatlas[tattered banner]"
            brightness: 0.8
        }
        opacity: visible ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Motion.slow } }
    }
}
