// Day02_4.prefab
import QtQuick

Lesson {
    objectName: "Day02_4"
    at: ["StoreUI/Content/UpGroup/1/StoreCard"]
    said: qsTr("Press the first card for a closer look. One begins with the first.")
}
