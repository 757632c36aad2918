// NewCampClerk.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The clerk keeps the roll: who stands in the line, and who is to be called back.
Visit {
    id: root
    objectName: "Clerk"

    name: qsTr("Clerk")

    Offer { objectName: "nBtn (1)"; main: true; quiet: root.talking; icon: "three-friends"; text: qsTr("Arrange the line") }
    Offer { objectName: "nBtn (2)"; icon: "raise-zombie"; text: qsTr("Bring back the fallen") }
}
