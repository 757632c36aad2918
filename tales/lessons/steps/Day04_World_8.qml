// Day04_World_8.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_8"
    goesOn: true
    veiled: false
    said: qsTr("Choose the one you least like to draw. I'll strike it out, I have a ruler.")
}
