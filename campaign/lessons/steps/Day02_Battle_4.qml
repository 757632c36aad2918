// Day02_Battle_4.prefab
import QtQuick

Lesson {
    objectName: "Day02_Battle_4"
    goesOn: true
    veiled: false
    said: qsTr("Rage that you don't use stays for the next battle. Hardly anything else does.")
}
