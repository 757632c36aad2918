// Day02_Battle_4.prefab
import QtQuick

Lesson {
    objectName: "Day02_Battle_4"
    at: ["BattleUI/PlayerControlPanel/Rage"]
    goesOn: true
    waits: true
    said: qsTr("Your rage is kept for the next battle. Hardly anything else is.")
}
