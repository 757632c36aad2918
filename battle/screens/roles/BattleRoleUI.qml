// BattleRoleUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The widgets of all roles, and the words of an intent that was pressed.
Item {
    objectName: "BattleRoleUI"
    anchors.fill: parent

    property string deed: "attack"      ///< whose frame the words have

    Item { objectName: "HidePrediction"; Node.active: false; anchors.fill: parent; Button {} BackKey {} }
    Picture {
        objectName: "PredictionDes"
        Node.active: false
        width: words.contentWidth + 64
        height: words.height + 54
        RulesText {
            id: words
            objectName: "Des"
            anchors { centerIn: parent; verticalCenterOffset: 6 }
            font: Type.heading
            onDark: true
            width: 460
            fontSizeMode: Text.FixedSize
        }
    }
}
