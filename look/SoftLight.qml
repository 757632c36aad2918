import QtQuick

/// A round light that fades to nothing at the edge of the item: lamps, halos, and shadows too.
ShaderEffect {
    property color tint: Colours.sun
    /// 1 is a lamp with a bright heart, 0 an even glow.
    property real heart: 0.6

    fragmentShader: Qt.resolvedUrl("softlight.frag.qsb")
}
