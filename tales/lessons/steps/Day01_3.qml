// Day01_3.prefab
import QtQuick

Lesson {
    objectName: "Day01_3"
    at: ["MapUI/Quest/GotoBattle"]
    said: qsTr("Above it says who is waiting, and what it pays. This takes you there.")
}
