// Day01_2.prefab
import QtQuick

Lesson {
    objectName: "Day01_2"
    at: ["MapUI/Stage?quest", "MapUI/Stage?quest/Type/Image", "MapUI/Stage?quest/Tag/Board", "MapUI/Stage?quest/Piece", "MapUI/Bubble?quest"]
    said: qsTr("Press this pin, please. It has been crooked all morning.")
}
