// RoleSelectUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Whom an ultimate is for. They stand as they do in the battle, the first next to the other side.
Item {
    id: root
    objectName: "RoleSelectUI"
    anchors.fill: parent
    Node.touch: Node.Solid

    property bool ofFoes: false
    property real middle: 1.5       ///< of the places in which somebody stands, from 0 to 3
    readonly property real apart: 410

    // Nobody is in a battle here: they stand before the evening, dark until they are called.
    Dusk { width: parent.width; height: parent.height / 2 + 540; withPeople: false; withBanner: false }
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(Colours.abyss, 0.82) }
            GradientStop { position: 0.26; color: Qt.alpha(Colours.abyss, 0.3) }
            GradientStop { position: 0.36; color: "transparent" }
        }
    }
    Rectangle {     // the ground under their feet
        y: parent.height / 2 + 84
        width: parent.width
        height: parent.height - y
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 0.06; color: "#f01c141c" }
            GradientStop { position: 0.5; color: Colours.abyss }
        }
    }

    Column {
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height / 2 - 476
        spacing: 10
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 26
            Ornament { toLeft: true; length: 260; anchors.verticalCenter: parent.verticalCenter }
            StrongLabel { objectName: "Title"; font: Type.strongLarge; color: Colours.goldBright }
            Ornament { length: 260; anchors.verticalCenter: parent.verticalCenter }
        }
        RulesText { objectName: "Rules"; width: 1700; onDark: true; font: Type.heading; fontSizeMode: Text.FixedSize }
    }
    Item { objectName: "HelpBtn"; Node.active: false; Button {} }
    Item {
        objectName: "RolePanel"
        anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: (1.5 - root.middle) * (root.ofFoes ? root.apart : -root.apart) }
        y: parent.height / 2 - 268
        width: 1640
        height: 560
        Repeater {
            model: 4
            Item { required property int index; objectName: "Role_" + (index + 1); x: root.ofFoes ? 40 + index * root.apart : 1270 - index * root.apart }
        }
    }
    Item {
        objectName: "SureBtn"
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height / 2 + 344
        width: 460
        height: 124
        EmberButton {
            anchors.fill: parent
            text: qsTr("So be it")
            detail: number.Node.active ? number.text : qsTr("All together")
        }
    }
    Label { id: number; objectName: "NumberTxt"; visible: false }     // the button shows it
}
