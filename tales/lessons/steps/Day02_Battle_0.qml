// Day02_Battle_0.prefab
import QtQuick

Lesson {
    objectName: "Day02_Battle_0"
    at: ["BattleUI/PlayerControlPanel/DarwCardsBtn"]
    goesOn: true
    said: qsTr("Cards you buy go into this pile. They come when they like. I have spoken to them.")
}
