// Day04_World_7.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_7"
    at: ["NewCampUI/root/Tutor/btnss/nBtn (2)"]
    said: qsTr("The fewer cards, the sooner the good ones come. Ask him to strike one out.")
}
