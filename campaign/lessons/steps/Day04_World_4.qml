// Day04_World_4.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_4"
    at: ["NewCampUI/Doctor", "NewCampUI/Doctor/Name"]
    said: qsTr("That is she. Don't tell her that it's nothing, she is tired of nothing.")
}
