// Day01_8.prefab
import QtQuick

Lesson {
    objectName: "Day01_8"
    at: ["BattleUI/PlayerControlPanel/SkillLayout"]
    said: qsTr("Drag this card onto him. Only this one, please, I haven't come to the others.")
}
