// Day02_6.prefab
import QtQuick

Lesson {
    objectName: "Day02_6"
    at: ["StatusUI/ExitButton"]
    said: qsTr("That's everything. This leads back to the map, where the trouble is waiting.")
}
