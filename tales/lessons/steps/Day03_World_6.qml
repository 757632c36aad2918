// Day03_World_6.prefab
import QtQuick

Lesson {
    objectName: "Day03_World_6"
    at: ["NewCampUI/root/Clerk/btnss/nBtn (1)"]
    isThere: true
    said: qsTr("Who stands where? Press here, and we shall put it in writing.")
}
