// Day04_World_4.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_4"
    at: ["NewCampUI/Doctor", "NewCampUI/Doctor/Name"]
    said: qsTr("That's her. Don't tell her it's nothing, she is tired of nothing.")
}
