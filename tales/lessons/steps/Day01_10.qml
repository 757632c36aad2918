// Day01_10.prefab
import QtQuick

Lesson {
    objectName: "Day01_10"
    at: ["BattleUI/PlayerControlPanel/DarwCardsBtn"]
    goesOn: true
    said: qsTr("You draw from this pile. You may look through it, but the order is confidential.")
}
