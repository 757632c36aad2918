// Day04_World_1.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_1"
    at: ["MapUI/Stage?event", "MapUI/Stage?event/Type/Image", "MapUI/Stage?event/Tag/Board", "MapUI/Bubble?event"]
    said: qsTr("This pin has a question mark, and I have no column for that. Would you go and see?")
}
