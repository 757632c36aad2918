// Day01_11.prefab
import QtQuick

Lesson {
    objectName: "Day01_11"
    at: ["BattleUI/PlayerControlPanel/DisCardsBtn"]
    goesOn: true
    said: qsTr("Used cards lie here until they are shuffled back in. I look away for that part.")
}
