// NewCampTutor.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The drillmaster makes one forget a card, and shows what the team can do.
Visit {
    id: root
    objectName: "Tutor"

    name: qsTr("Drillmaster")

    Offer { objectName: "nBtn (2)"; main: true; quiet: root.talking; icon: "card-burn"; text: qsTr("Forget a card") }
    Offer { objectName: "nBtn (1)"; icon: "biceps"; text: qsTr("Watch the drill") }
}
