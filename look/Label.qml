import QtQuick

/// Words on a plate. On parchment: `color: Colours.ink`.
Text {
    font: Type.body
    color: Colours.textLight
}
