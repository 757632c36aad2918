// Day02_2.prefab
import QtQuick

Lesson {
    objectName: "Day02_2"
    at: ["NewCampUI/Trader"]
    said: qsTr("The trader has come. He is first on today's list.")
}
