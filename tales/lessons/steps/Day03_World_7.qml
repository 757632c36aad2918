// Day03_World_7.prefab
import QtQuick

Lesson {
    objectName: "Day03_World_7"
    at: ["FormationUI/Scroll View/Content"]
    goesOn: true
    veiled: false
    said: qsTr("The newcomer has a place already. Drag them to another, if you like. Any is right, as long as it is one.")
}
