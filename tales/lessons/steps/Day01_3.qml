// Day01_3.prefab
import QtQuick

Lesson {
    objectName: "Day01_3"
    at: ["MapUI/Quest/GotoBattle"]
    said: qsTr("You can read above who is waiting, and what it pays. This takes you there.")
}
