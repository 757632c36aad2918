// Day01_4.prefab
import QtQuick

Lesson {
    objectName: "Day01_4"
    goesOn: true
    said: qsTr("This is a battle. Luckily it is done in turns, and yours is first.")
}
