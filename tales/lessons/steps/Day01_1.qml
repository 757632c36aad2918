// Day01_1.prefab
import QtQuick

Lesson {
    objectName: "Day01_1"
    goesOn: true
    mayEnd: true
    said: qsTr("This is the borderland. Where there is a pin, somebody is in trouble.")
}
