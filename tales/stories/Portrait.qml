import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Somebody in a story. The brighter he is, the nearer he stands; he comes in from his side.
Picture {
    id: face

    property int from: -1
    property bool speaks: false

    width: 640
    height: 800
    y: parent.height - height
    transformOrigin: Item.Bottom
    scale: 0.88 + 0.17 * tint.hsvValue
    transform: Translate { id: way }
    Node.active: false
    Node.onActiveChanged: if (Node.active) entrance.restart()

    NumberAnimation { id: entrance; target: way; property: "x"; from: 80 * face.from; to: 0; duration: Motion.calm; easing.type: Easing.OutCubic }
}
