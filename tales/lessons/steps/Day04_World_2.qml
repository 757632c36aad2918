// Day04_World_2.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_2"
    at: ["RandomEventUI/MainPanel/Answers"]
    said: qsTr("He wants an answer. What each will cost you is written below it.")
}
