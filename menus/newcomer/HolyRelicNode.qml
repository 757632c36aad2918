// HolyRelicNode.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// Nine relics are in effect, and a tenth was found.
Newcomer {
    id: root
    objectName: "HolyRelicNode"
    anchors.fill: parent
    question: qsTr("Nine relics weigh enough. Which one stays behind?")
    word: qsTr("Just found")
    refusal: qsTr("Or choose this one, and leave it here")
    place: 390

    ReplaceRelic { relicList: relics; newRelic: fresh; transientHint: root.hint }
    CardLines { id: relics; objectName: "RelicList"; anchors.centerIn: parent; scale: root.fit(relics, 246 / 300) }
    newcomer: NewCard { id: fresh; objectName: "NewRelic"; anchors.centerIn: parent; scale: root.place / 300 }
}
