// Award.prefab
import QtQuick
import Oathvane.Canvas

/// Something that was taken after a battle, in the hand in which all of it is shown.
Item {
    id: root
    objectName: "Award"
    width: 374
    height: width * 430 / 300

    SetupAward { awardCard: card; particle: light }
    Item { id: light; objectName: "Particle"; anchors.centerIn: parent; scale: root.width / 300 }
    Item { id: card; objectName: "AwardCard"; anchors.fill: parent }
}
