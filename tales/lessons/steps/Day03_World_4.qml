// Day03_World_4.prefab
import QtQuick

Lesson {
    objectName: "Day03_World_4"
    at: ["PubUI/Mate_0/MatePrefab/EmployBtn"]
    said: qsTr("Take the first in the row. Somebody has to be first.")
}
