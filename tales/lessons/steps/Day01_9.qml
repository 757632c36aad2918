// Day01_9.prefab
import QtQuick

Lesson {
    objectName: "Day01_9"
    at: ["BattleRoleUI/Role1/HpProgressBar"]
    goesOn: true
    said: qsTr("A hit costs you Shield first, then HP. If that runs out, my book ends here.")
}
