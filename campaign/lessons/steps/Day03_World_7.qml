// Day03_World_7.prefab
import QtQuick

Lesson {
    objectName: "Day03_World_7"
    at: ["FormationUI/Scroll View/Content"]
    goesOn: true
    veiled: false
    said: qsTr("Drag the newcomer to a place. Any place is right, as long as it is one.")
}
