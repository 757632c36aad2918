// Day01_7.prefab
import QtQuick

Lesson {
    objectName: "Day01_7"
    at: ["BattleUI/PlayerControlPanel/Cost"]
    goesOn: true
    said: qsTr("This is your energy. What is left over can't be carried forward, I have asked.")
}
