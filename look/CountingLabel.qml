import QtQuick

/// A sum that counts up or down to what it is set to, as fast as one can follow: money, medals. Its `text` is the new sum at
/// once; what one sees takes a moment.
Text {
    id: root

    property color tone: "white"
    property real counted: parseInt(text) || 0
    /// The first sum simply stands there.
    property bool known: false

    font: Type.strongTitle
    color: "transparent"
    onCountedChanged: known = true
    Behavior on counted { enabled: root.known; NumberAnimation { duration: Motion.slow; easing.type: Easing.OutQuad } }
    StrongLabel { objectName: "Counted"; text: root.text && Math.round(root.counted); font: root.font; color: root.tone }
}
