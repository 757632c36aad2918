// Day02_1.prefab
import QtQuick

Lesson {
    objectName: "Day02_1"
    at: ["MapUI/Stage?camp", "MapUI/Stage?camp/Type/Image", "MapUI/Stage?camp/Tag/Board", "MapUI/Stage?camp/Piece", "MapUI/Bubble?camp"]
    said: qsTr("This is the camp. I live there, in the third tent from the left.")
}
