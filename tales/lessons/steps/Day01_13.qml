// Day01_13.prefab
import QtQuick

Lesson {
    objectName: "Day01_13"
    at: ["BattleUI/PlayerControlPanel/RoundEndBtn"]
    goesOn: true
    said: qsTr("When you are done, end your turn here. And do come back in one piece, it is easier to file.")
}
