import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// Parts of the screens on which the player meets somebody and buys something.
Item {
    width: 1920
    height: 1080

    Evening { anchors.fill: parent; light: 0.8 }
    Lantern { x: 1190; cord: 130; size: 110; reach: 420 }
    Lantern { x: 60; y: 560; cord: 40; lit: false }
    Fire { x: 760; y: 980 }
    Standing { x: 420; y: 960; sprite: "Hero.spriteatlas[Osier]"; size: 0.7 }
    Standing { x: 1080; y: 960; sprite: "RolePortrait.spriteatlas[Pikeman]"; size: 0.8; mirrored: true; tint: Colours.aside }

    BackArrow { x: Space.margin; y: Space.margin }
    IconButton { x: Space.margin + 112; y: Space.margin; icon: "cancel" }
    Speech {
        x: 180
        y: 420 - height
        text: qsTr("Whose name may I strike from this book?")
        offer: qsTr("To revive one")
        price: "60"
        affordable: false
    }
    Speech { x: 730; y: 290 - height; width: 400; text: qsTr("No names in the book tonight.") }

    Row {
        x: 840
        y: 330
        spacing: 20
        PriceTag { text: "128" }
        PriceTag { text: "48"; reduced: true }
        PriceTag { text: "880"; affordable: false }
    }
    GoldButton { x: 840; y: 410; width: 360; height: 90; Fee { text: qsTr("Bring a gift"); price: "90" } }
    Column {
        x: 1320
        y: 60
        width: 560
        spacing: 20
        Offer { width: parent.width; main: true; icon: "open-treasure-chest"; text: qsTr("See the goods") }
        Offer { width: parent.width; main: true; icon: "healing"; text: qsTr("Heal everyone"); detail: qsTr("35% of their hit points"); price: "-35" }
        Offer { width: parent.width; icon: "present"; text: qsTr("Bring a gift"); detail: qsTr("He shows better goods"); price: "-90" }
        Offer { width: parent.width; icon: "present"; text: qsTr("Bring a gift"); detail: qsTr("He shows better goods"); price: "-90"; affordable: false }
        Offer { width: parent.width; icon: "tied-scroll"; text: qsTr("Extend a contract"); price: "-50"; interactable: false }
        Offer { width: parent.width; main: true; icon: "healing"; text: qsTr("Heal everyone"); price: "-35"; interactable: false }
    }
}
