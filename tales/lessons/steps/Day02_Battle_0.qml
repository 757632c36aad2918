// Day02_Battle_0.prefab
import QtQuick

Lesson {
    objectName: "Day02_Battle_0"
    at: ["BattleUI/PlayerControlPanel/DarwCardsBtn"]
    goesOn: true
    said: qsTr("The card you bought is in this pile now. It comes when it likes. I have spoken to it.")
}
