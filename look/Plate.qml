import QtQuick

/// Near-black plum with a thin gold line: what one touches, and what carries words over the picture.
Rectangle {
    property bool raised: true

    radius: Space.corner
    border { width: 2; color: Colours.goldLine }
    gradient: Gradient {
        GradientStop { position: 0; color: raised ? Colours.plum : Colours.plumPressed }
        GradientStop { position: 1; color: Colours.plumDeep }
    }
}
