// Day02_Battle_1.prefab
import QtQuick

Lesson {
    objectName: "Day02_Battle_1"
    goesOn: true
    said: qsTr("If you don't understand a sign, press it. I go round and press them all in the evenings.")
}
