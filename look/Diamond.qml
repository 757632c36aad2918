import QtQuick

/// A diamond stands for a place on the field: gold for friends, red for foes.
Rectangle {
    property bool ofFoe: false

    width: 30
    height: 30
    radius: 5
    rotation: 45
    antialiasing: true
    color: ofFoe ? Colours.foe : Colours.friend
    border { width: 2; color: ofFoe ? Colours.foeLine : Colours.friendLine }
}
