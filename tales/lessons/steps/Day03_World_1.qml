// Day03_World_1.prefab
import QtQuick

Lesson {
    objectName: "Day03_World_1"
    at: ["MapUI/Stage?camp", "MapUI/Stage?camp/Type/Image", "MapUI/Stage?camp/Tag/Board", "MapUI/Stage?camp/Piece", "MapUI/Bubble?camp"]
    said: qsTr("To the camp again, please. On my list there is still room below your name.")
}
