// SkillSelectUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// All cards, to make a deck of.
Item {
    objectName: "SkillSelectUI"
    anchors.fill: parent

    Curtain {}
    BackArrow { objectName: "CloseBtn"; x: Space.margin; y: Space.topBar + Space.group }
    Label { objectName: "SelectLimitText"; anchors.horizontalCenter: parent.horizontalCenter; y: Space.topBar + Space.group; font: Type.title; color: Colours.goldBright }
    ScrollArea {
        objectName: "AllCard"
        anchors { fill: parent; topMargin: Space.topBar + Space.group }
        Item { objectName: "View"; width: parent.width; height: cards.height; Grid { id: cards; objectName: "SkillContent"; columns: 6; spacing: Space.group } }
    }
}
