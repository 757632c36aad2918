// Day01_4.prefab
import QtQuick

Lesson {
    objectName: "Day01_4"
    goesOn: true
    said: qsTr("This is a battle. Luckily one takes turns, and you are first.")
}
