// Day01_10.prefab
import QtQuick

Lesson {
    objectName: "Day01_10"
    at: ["BattleUI/PlayerControlPanel/DarwCardsBtn"]
    goesOn: true
    said: qsTr("Cards are drawn from here. You may look through them, but not in their order.")
}
