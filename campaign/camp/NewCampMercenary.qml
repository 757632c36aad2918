// NewCampMercenary.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The mercenary finds companions.
Visit {
    id: root
    objectName: "Mercenary"

    name: qsTr("Mercenary")
    aside: Favour {}

    Offer { objectName: "nBtn"; main: true; quiet: root.talking; icon: "shaking-hands"; text: qsTr("Hire someone") }
    Offer { objectName: "numtextBtn"; icon: "present"; text: qsTr("Buy him a round"); detail: qsTr("He finds better people") }
    Offer { objectName: "nBtn (1)"; icon: "tied-scroll"; text: qsTr("Look at the contracts") }
}
