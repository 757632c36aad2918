// Day02_Battle_5.prefab
import QtQuick

Lesson {
    objectName: "Day02_Battle_5"
    at: ["BattleUI/PlayerControlPanel/Rage"]
    goesOn: true
    said: qsTr("Press it to release your ultimate. Yours shares your debuffs with the enemy: keep it until you have some. Rage lasts into the next battle.")
}
