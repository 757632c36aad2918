import QtQuick

/// The line that goes with the name of the game.
Label {
    text: qsTr("Two realms aflame · one banner sworn")
    font: Type.title
    color: Colours.goldBright
}
