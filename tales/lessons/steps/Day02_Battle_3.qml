// Day02_Battle_3.prefab
import QtQuick

Lesson {
    objectName: "Day02_Battle_3"
    at: ["BattleUI/PlayerControlPanel/Rage/UltimateSkillBtn"]
    said: qsTr("Press it to release your ultimate. One moment, I am holding on to my papers.")
}
