import QtQuick
import Oathvane.Canvas

/// The banner that was sworn to, waving on its pole. The item's place is where the pole stands: `Banner { x: 960; y: 750 }`.
Item {
    id: root

    property real tall: 414
    property bool toLeft: false     ///< where the wind comes from the right

    transform: Scale { xScale: root.toLeft ? -1 : 1 }

    Rectangle { x: -4; y: -root.tall; width: 8; height: root.tall; color: Colours.wood }
    Rectangle { x: -8; y: -root.tall - 14; width: 16; height: 16; rotation: 45; color: Colours.goldLine; antialiasing: true }
    Picture {
        x: -10
        y: -root.tall - 8
        sprite: "Dusk.spriteatlas[banner]"
        layer.enabled: true
        layer.smooth: true
        layer.textureSize: Qt.size(2 * width, 2 * height)
        layer.effect: ShaderEffect {
            property real time: 0
            mesh: GridMesh { resolution: Qt.size(32, 1) }
            vertexShader: Qt.resolvedUrl("banner.vert.qsb")
            NumberAnimation on time { from: 0; to: 2 * Math.PI; duration: 4200; loops: Animation.Infinite }
        }
    }
}
