// holyRelicNode.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The face of a relic card.
Item {
    objectName: "holyRelicNode"
    width: 300
    height: 430

    SetupHolyRelicData { id: face; scene: scene; smoke: smoke; icon: icon; tag: tag; time: time; desc: desc; name: name }
    Picture { id: scene; objectName: "Scene"; x: 7; y: 7 }
    Picture { id: smoke; objectName: "Smoke"; anchors.horizontalCenter: parent.horizontalCenter; y: 10 }
    Picture { id: icon; objectName: "Icon"; x: 77; y: 48; width: 146; height: 146; keepsShape: true }
    Plate {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 212
        width: Math.max(212, name.width + 40)
        height: 50
        radius: 25
        border.color: Colours.rarity[face.rarity]
        Label {
            id: name
            objectName: "Name"
            anchors.centerIn: parent
            width: Math.min(implicitWidth, 248)
            font: Type.strongBody
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 22
            color: Colours.rarityLight[face.rarity]
        }
    }
    RulesText { id: desc; objectName: "Desc"; x: 28; y: 263; width: 244; height: 130 }     // the lower corners are cut
    Item { objectName: "MaskPlace"; anchors.fill: parent }
    // The number is what matters; what it counts stands small beside it.
    Plate {
        id: tag
        readonly property var words: time.text.match(/^([0-9]+)\s*(.*)$/) ?? ["", "", time.text]
        objectName: "Tag"
        x: -12
        y: -8
        width: Math.max(88, count.width + 36)
        height: 60
        radius: 30
        Row {
            id: count
            anchors.centerIn: parent
            spacing: 5
            StrongLabel { id: number; text: tag.words[1]; font: Type.strongTitle; color: "white" }
            Label { anchors.baseline: number.baseline; text: tag.words[2]; color: Colours.goldBright }
        }
        Text { id: time; objectName: "Time"; visible: false }
    }
}
