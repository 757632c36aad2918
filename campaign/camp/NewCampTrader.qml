// NewCampTrader.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The trader sells cards and relics.
Visit {
    id: root
    objectName: "Trader"

    name: qsTr("Trader")
    aside: Favour {}

    Offer { objectName: "nBtn"; main: true; quiet: root.talking; icon: "open-treasure-chest"; text: qsTr("See the goods") }
    Offer { objectName: "numtextBtn"; icon: "present"; text: qsTr("Bring a gift"); detail: qsTr("He shows better goods") }
}
