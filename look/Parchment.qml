import QtQuick

/// What one reads. Lies on a plate.
Rectangle {
    radius: Space.corner - 4
    border { width: 1.5; color: Colours.parchmentLine }
    gradient: Gradient {
        GradientStop { position: 0; color: Colours.parchment }
        GradientStop { position: 1; color: Colours.parchmentDeep }
    }
}
