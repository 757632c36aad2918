// Day02_4.prefab
import QtQuick

Lesson {
    objectName: "Day02_4"
    at: ["StoreUI/Content/StoreCard/Card", "StoreUI/Content/StoreCard/Card/Display/Price"]
    said: qsTr("Press the first card for a closer look. One begins with the first.")
}
