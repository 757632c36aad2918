// Day01_8.prefab
import QtQuick

Lesson {
    objectName: "Day01_8"
    at: ["BattleUI/PlayerControlPanel/SkillLayout#5", "BattleRoleUI/Role5/PredictionObj", "BattleRoleUI/Role5/HpProgressBar", "BattleRoleUI/Role5/HpProgressBar/PositionTag", "BattleRoleUI/Role6/PredictionObj", "BattleRoleUI/Role6/HpProgressBar", "BattleRoleUI/Role7/PredictionObj", "BattleRoleUI/Role7/HpProgressBar"]
    from: ["BattleUI/PlayerControlPanel/SkillLayout#5"]
    to: ["BattleRoleUI/Role5/PredictionObj", "BattleRoleUI/Role5/HpProgressBar"]
    said: qsTr("Drag this card onto him. Only this one, please, I haven't come to the others.")
}
