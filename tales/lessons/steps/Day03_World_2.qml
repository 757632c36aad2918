// Day03_World_2.prefab
import QtQuick

Lesson {
    objectName: "Day03_World_2"
    at: ["NewCampUI/Mercenary", "NewCampUI/Mercenary/Name"]
    said: qsTr("The mercenary knows people. He won't let me write down how.")
}
