// Day01_5.prefab
import QtQuick

Lesson {
    objectName: "Day01_5"
    at: ["BattleRoleUI/Role5/PredictionObj"]
    goesOn: true
    said: qsTr("What he will do next is written above his head. I do like that in an enemy.")
}
