// Day01_9.prefab
import QtQuick

Lesson {
    objectName: "Day01_9"
    at: ["BattleRoleUI/Role1/HpProgressBar"]
    goesOn: true
    said: qsTr("A blow meets your shield first, then your hit points. If those run out, my book ends here.")
}
