// Day04_World_5.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_5"
    at: ["NewCampUI/root/Doctor/btnss", "NewCampUI/root/Doctor/talkBK/ContinueBtn"]
    said: qsTr("Get treated, if you need it. Then say goodbye, so that I can enter you as gone.")
}
