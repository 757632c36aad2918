// BattleRoleUI.prefab
import QtQuick
import Oathvane.Canvas

/// The widgets of all roles.
Item {
    objectName: "BattleRoleUI"
    anchors.fill: parent
}
