// Day02_2.prefab
import QtQuick

Lesson {
    objectName: "Day02_2"
    at: ["NewCampUI/Trader", "NewCampUI/Trader/Name"]
    said: qsTr("The trader has come. He is first on today's list.")
}
