// Day01_6.prefab
import QtQuick

Lesson {
    objectName: "Day01_6"
    at: ["BattleUI/PlayerControlPanel/SkillLayout*"]
    goesOn: true
    said: qsTr("Five cards each turn. The number in the corner is the energy a card costs.")
}
