import QtQuick
import QtQuick.Window
import Oathvane.Look

/// All that a second start of the game does: it says that there is a first, and ends.
Window {
    visible: true
    title: "Oathvane"
    width: 820
    height: 240
    color: Colours.plumDeep

    Label {
        anchors { fill: parent; margins: Space.margin }
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.Wrap
        font: Type.heading
        text: qsTr("Oathvane is open already. Look for its other window.")
    }
    Timer { running: true; interval: 6000; onTriggered: Qt.quit() }
}
