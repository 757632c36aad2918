// Day04_World_6.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_6"
    at: ["NewCampUI/Tutor"]
    said: qsTr("Last on the list, the drillmaster. Others teach you things, he takes them away.")
}
