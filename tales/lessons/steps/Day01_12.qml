// Day01_12.prefab
import QtQuick

Lesson {
    objectName: "Day01_12"
    at: ["BattleUI/PlayerControlPanel/SkillLayout*"]
    goesOn: true
    said: qsTr("Play on while your energy lasts. A shield is best raised before the blow.")
}
