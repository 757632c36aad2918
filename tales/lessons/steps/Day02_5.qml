// Day02_5.prefab
import QtQuick

Lesson {
    objectName: "Day02_5"
    at: ["StoreUI/BackChoose/Decorate/Button"]
    said: qsTr("That is a fair price. Buy it, and I'll write it down.")
}
