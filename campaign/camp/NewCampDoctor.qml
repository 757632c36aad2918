// NewCampDoctor.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The doctor heals everybody, as long as there are doses.
Visit {
    id: root
    objectName: "Doctor"

    name: qsTr("Doctor")
    aside: Item {
        width: parent.width
        height: 56
        Label { anchors.verticalCenter: parent.verticalCenter; text: qsTr("Doses left"); font: Type.heading; color: Colours.goldBright }
        Item {
            objectName: "count"
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 116
            height: 56
            Icon { x: 0; anchors.verticalCenter: parent.verticalCenter; name: "standing-potion"; size: 52; tint: Colours.goldBright }
            StrongLabel { objectName: "count"; x: 66; anchors.verticalCenter: parent.verticalCenter; font: Type.strongLarge; color: Colours.goldBright }
        }
    }

    Offer { objectName: "cure"; main: true; quiet: root.talking; icon: "healing"; text: qsTr("Heal your team"); }
    Offer { objectName: "rescue"; interactable: false; icon: "raise-zombie"; text: qsTr("Bring back the fallen"); detail: qsTr("Ask the clerk") }
}
