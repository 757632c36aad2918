// Day02_Battle_2.prefab
import QtQuick

Lesson {
    objectName: "Day02_Battle_2"
    at: ["BattleUI/PlayerControlPanel/Rage"]
    goesOn: true
    said: qsTr("Your rage is full. It grows with each turn and each wound, and I keep the list.")
}
