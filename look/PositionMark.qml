import QtQuick

/// A diamond with a number means "position", wherever it appears; four small ones mean "all of them".
Item {
    id: root

    property string text
    property bool ofFoe: false
    property bool ofAll: false

    width: 42
    height: 42

    Diamond { visible: !root.ofAll; anchors.centerIn: parent; ofFoe: root.ofFoe }
    StrongLabel {
        visible: !root.ofAll
        anchors.centerIn: parent
        text: root.text
        font: Type.strongSmall
        color: root.ofFoe ? "white" : Colours.ink
    }
    Repeater {
        model: root.ofAll ? [[0, -11], [11, 0], [0, 11], [-11, 0]] : []
        Diamond {
            required property var modelData
            x: 14 + modelData[0]
            y: 14 + modelData[1]
            width: 14
            height: 14
            radius: 2
            ofFoe: root.ofFoe
        }
    }
}
