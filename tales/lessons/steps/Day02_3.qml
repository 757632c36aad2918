// Day02_3.prefab
import QtQuick

Lesson {
    objectName: "Day02_3"
    at: ["NewCampUI/root/Trader/btnss/nBtn"]
    said: qsTr("Ask what he has. Looking is free, I have that in writing.")
}
