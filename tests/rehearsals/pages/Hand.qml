import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Cards as they cover each other in a hand of ten and in one of five, and a figure beside them.
Rectangle {
    anchors.fill: parent
    color: Colours.dusk

    component Fan: Row {
        id: fan
        property var cards
        property real free
        spacing: free - 300
        Repeater {
            model: fan.cards
            Item {
                required property string modelData
                required property int index
                property real free: index === fan.cards.length - 1 ? 300 : fan.free
                objectName: "card:" + modelData
                width: 300
                height: 430
            }
        }
    }
    Fan {
        x: 40
        y: 40
        free: 163
        cards: ["SwordStroke", "Feint", "RaiseShield", "PikeWall", "GaleCut", "LightStep", "BorderThrust", "OneBanner", "Cinders", "FireLine"]
    }
    Fan { x: 40; y: 560; free: 250; cards: ["SwordStroke", "WhereTheBannerPoints", "OneBanner", "Torch", "Feint"] }
    ClipFrame { x: 1500; y: 600; width: 236; height: 236; clip: "Wolf_SAttack.asset"; frame: 8 }
}
