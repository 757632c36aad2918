// MateNode.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// Six walk under the banner, and a seventh wants to.
Newcomer {
    id: root
    objectName: "MateNode"
    anchors.fill: parent
    question: qsTr("The banner has room for six. Who steps aside?")
    word: qsTr("Newcomer")
    refusal: qsTr("Or choose this one, and everybody stays")

    ReplaceMate { mateList: mates; newMate: fresh; transientHint: root.hint }
    CardLines { id: mates; objectName: "MateList"; anchors.centerIn: parent; perLine: 3; gap: 48; lineGap: 36; scale: root.fit(mates, 278 / 300) }
    newcomer: NewCard { id: fresh; objectName: "NewMate"; anchors.centerIn: parent; scale: root.place / 300 }
}
