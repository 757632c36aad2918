// Day01_11.prefab
import QtQuick

Lesson {
    objectName: "Day01_11"
    at: ["BattleUI/PlayerControlPanel/DisCardsBtn"]
    goesOn: true
    said: qsTr("Used ones lie here, until they are shuffled and come back. I look away when it happens.")
}
