// Day04_World_3.prefab
import QtQuick

Lesson {
    objectName: "Day04_World_3"
    at: ["MapUI/Stage?camp", "MapUI/Stage?camp/Type/Image", "MapUI/Stage?camp/Tag/Board", "MapUI/Stage?camp/Piece", "MapUI/Bubble?camp"]
    said: qsTr("You look a little worn. The doctor is in the camp today.")
}
