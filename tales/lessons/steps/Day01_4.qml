// Day01_4.prefab
import QtQuick

Lesson {
    objectName: "Day01_4"
    goesOn: true
    said: qsTr("This is a battle. Luckily it goes by turns, and yours is first.")
}
