// Day04_World_2.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_2"
    at: ["RandomEventUI/MainPanel/Answers"]
    said: qsTr("He wants an answer. Below each it says what it will cost you.")
}
