// Day04_World_6.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_6"
    at: ["NewCampUI/Tutor", "NewCampUI/Tutor/Name"]
    said: qsTr("Last on the list, the drillmaster. Others teach you things, he takes them away.")
}
