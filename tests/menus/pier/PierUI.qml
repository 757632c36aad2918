// PierUI.prefab: a button for everything that can appear
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

Item {
    objectName: "PierUI"
    anchors.fill: parent
    Grid {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 60 }
        columns: 4
        spacing: 20
        Repeater {
            model: ["Kite", "Tip", "Bell", "Sky", "Sign", "SignOff", "Hush", "HushOff", "Box", "Ask", "Stow", "Hold", "Back", "Sail"]
            GoldButton { required property string modelData; objectName: modelData; width: 260; text: modelData }
        }
    }
}
