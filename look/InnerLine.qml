import QtQuick

/// The second, fainter line inside the rim of a large button.
Rectangle {
    anchors.fill: parent
    anchors.margins: 8
    radius: height / 2
    color: "transparent"
    border { width: 1; color: Qt.alpha(Colours.goldBright, 0.3) }
}
