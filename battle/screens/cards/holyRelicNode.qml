// holyRelicNode.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The face of a relic card.
Item {
    objectName: "holyRelicNode"
    width: 300
    height: 430

    SetupHolyRelicData { id: face; smoke: smoke; icon: icon; tag: tag; time: time; desc: desc; name: name }
    Picture { id: smoke; objectName: "Smoke"; anchors.horizontalCenter: parent.horizontalCenter; y: 10 }
    Picture { id: icon; objectName: "Icon"; x: 77; y: 48; width: 146; height: 146; keepsShape: true }
    Plate {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 212
        width: 212
        height: 50
        radius: 25
        border.color: Colours.rarity[face.rarity]
        Label {
            id: name
            objectName: "Name"
            anchors.centerIn: parent
            width: Math.min(implicitWidth, 190)
            font: Type.strongBody
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 22
            color: Colours.rarityLight[face.rarity]
        }
    }
    RulesText { id: desc; objectName: "Desc"; x: 28; y: 266; width: 244; height: 138 }
    Plate {
        id: tag
        objectName: "Tag"
        x: -12
        y: -8
        width: time.width + 40
        height: 60
        radius: 30
        StrongLabel { id: time; objectName: "Time"; anchors.centerIn: parent; font: Type.strongHeading; color: Colours.goldBright }
    }
}
