// Day02_Battle_4.prefab
import QtQuick

Lesson {
    objectName: "Day02_Battle_4"
    goesOn: true
    veiled: false
    said: qsTr("Rage you don't use is kept for the next battle. Hardly anything else is.")
}
